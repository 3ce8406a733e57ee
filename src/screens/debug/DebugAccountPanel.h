#pragma once

#include "base/OrderedMap.h"
#include "data/Enums.h"
#include "ui/Rows.h"
#include "ui/widgets/TextField.h"

/// How often one boss or raid was won, by the player or by his clan.
class DebugPvmStatEntry : public Screen
{
    SCREEN(DebugPvmStatEntry)
    WIDGET(name)
    CONTROL(TextField, count)
    WIDGET(apply)

public:
    explicit DebugPvmStatEntry(Screen *parent);

    void Setup(PvmStatType type, int stat, bool isPlayer);

private:
    void OnApplyButtonPressed() const;

    PvmStatType type = {};
    bool isPlayer = false;
};

/// What else can be done to an account, and to this device.
class DebugAccountPanel : public Screen
{
    SCREEN(DebugAccountPanel)
    CONTROL(TextField, hours)
    WIDGET(simulateOfflineProgress)
    WIDGET(resetPreferences)
    WIDGET(resetLanguage)
    WIDGET(resetDeviceIds)
    WIDGET(resetClanBossModifiers)
    ROWS(DebugPvmStatEntry, playerStats)
    ROWS(DebugPvmStatEntry, clanStats)

public:
    explicit DebugAccountPanel(Screen *parent);

protected:
    void OnShown() override;

private:
    static void ShowStats(Rows<DebugPvmStatEntry> &rows, const OrderedMap<PvmStatType, int> &stats,
                          bool isPlayer);
    void OnSimulateOfflineProgressionButtonPressed() const;
    static void OnResetStoredPreferencesButtonPressed();
};
