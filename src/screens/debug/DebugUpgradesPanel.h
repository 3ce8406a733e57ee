#pragma once

#include "data/Enums.h"
#include "ui/Rows.h"

/// An upgrade that can be taken away.
class DebugUpgradesEntry : public Screen
{
    SCREEN(DebugUpgradesEntry)
    WIDGET(name)
    WIDGET(reset)

public:
    explicit DebugUpgradesEntry(Screen *parent);

    void Setup(UpgradeType type);

private:
    void OnResetButtonPressed() const;

    UpgradeType type = {};
};

/// Takes upgrades from the player and his clan. The server does the same, and does not answer.
class DebugUpgradesPanel : public Screen
{
    SCREEN(DebugUpgradesPanel)
    WIDGET(resetAll)
    ROWS(DebugUpgradesEntry, upgrades)

public:
    explicit DebugUpgradesPanel(Screen *parent);

    void Setup();

private:
    static void OnResetAllButtonPressed();
};
