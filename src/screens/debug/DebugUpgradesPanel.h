#pragma once

#include "data/Enums.h"
#include "ui/Rows.h"

/// Removes an upgrade from the player or the clan.
class DebugUpgradesEntry : public ViewModel
{
    VIEW_MODEL(DebugUpgradesEntry)
    WIDGET(name)
    WIDGET(reset)

public:
    explicit DebugUpgradesEntry(ViewModel *parent);

    void Setup(UpgradeType type);

private:
    void OnResetButtonPressed() const;

    UpgradeType type = {};
};

/// Developer tools for the upgrades of the player and the clan. The server applies the same changes without a
/// response.
class DebugUpgradesPanel : public ViewModel
{
    VIEW_MODEL(DebugUpgradesPanel)
    WIDGET(resetAll)
    ROWS(DebugUpgradesEntry, upgrades)

public:
    explicit DebugUpgradesPanel(ViewModel *parent);

    void Setup();

private:
    static void OnResetAllButtonPressed();
};
