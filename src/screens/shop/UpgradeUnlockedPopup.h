#pragma once

#include "ui/popups/BaseHardPopup.h"

struct Item;
struct Upgrade;

/// Tells the player that an upgrade or a cape has been bought.
class UpgradeUnlockedPopup : public BaseHardPopup
{
    VIEW_MODEL(UpgradeUnlockedPopup)
    WIDGET(icon)
    WIDGET(description)

public:
    /// Must be called after the upgrade's tier has been increased.
    void SetupUpgradePurchase(const Upgrade &upgrade);
    void SetupMasteryCapePurchase(const Item &cape);

private:
    /// Opens the popup. If it is still open from another purchase, adds the text to it.
    void Notify(std::string text);
};
