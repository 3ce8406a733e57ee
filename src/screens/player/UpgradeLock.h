#pragma once

#include "data/Enums.h"
#include "ui/ViewModel.h"

/// Covers a feature that needs an upgrade, and names the upgrade. Hides itself once the player owns it.
class UpgradeLock : public ViewModel
{
    VIEW_MODEL(UpgradeLock)
    WIDGET(icon)
    WIDGET(text)

public:
    UpgradeLock(ViewModel *parent, UpgradeType upgradeType);

private:
    void Refresh();

    const UpgradeType upgradeType;
};
