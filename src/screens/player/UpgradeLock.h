#pragma once

#include "data/Enums.h"
#include "ui/Screen.h"

/// Lies over a feature that needs an upgrade, and says which. It takes itself away when the player owns
/// the upgrade.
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
