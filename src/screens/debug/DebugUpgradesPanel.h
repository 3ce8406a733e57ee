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

/// Developer tools that reset the upgrades of the player and the clan. The client resets them immediately,
/// because the server does not respond to these requests.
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
