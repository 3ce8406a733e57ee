#pragma once

#include "data/Enums.h"
#include "ui/Screen.h"

/// Covers a feature that needs an upgrade, and names the upgrade. Hides itself once the player owns it.
class UpgradeLock : public Screen
{
    SCREEN(UpgradeLock)
    WIDGET(icon)
    WIDGET(text)

public:
    UpgradeLock(Screen *parent, UpgradeType upgradeType);

private:
    void Refresh();

    const UpgradeType upgradeType;
};
