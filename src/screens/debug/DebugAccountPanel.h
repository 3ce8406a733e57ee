#pragma once

#include "base/OrderedMap.h"
#include "data/Enums.h"
#include "ui/Rows.h"
#include "ui/widgets/TextField.h"

/// The number of victories over a boss or raid, either of the player or of the clan.
class DebugPvmStatEntry : public ViewModel
{
    VIEW_MODEL(DebugPvmStatEntry)
    WIDGET(name)
    CONTROL(TextField, count)
    WIDGET(apply)

public:
    explicit DebugPvmStatEntry(ViewModel *parent);

    void Setup(PvmStatType type, int stat, bool isPlayer);

private:
    void OnApplyButtonPressed() const;

    PvmStatType type = {};
    bool isPlayer = false;
};

/// Developer tools for the account and for the settings on this device.
class DebugAccountPanel : public ViewModel
{
    VIEW_MODEL(DebugAccountPanel)
    CONTROL(TextField, offlineHours)
    WIDGET(simulateOfflineProgress)
    WIDGET(resetPreferences)
    WIDGET(resetLanguage)
    WIDGET(resetDeviceIds)
    WIDGET(resetClanBossModifiers)
    ROWS(DebugPvmStatEntry, playerStats)
    ROWS(DebugPvmStatEntry, clanStats)

public:
    explicit DebugAccountPanel(ViewModel *parent);

protected:
    void OnShown() override;

private:
    static void ShowStats(Rows<DebugPvmStatEntry> &rows, const OrderedMap<PvmStatType, int> &stats,
                          bool isPlayer);
    void OnSimulateOfflineProgressionButtonPressed() const;
    static void OnResetStoredPreferencesButtonPressed();
};
