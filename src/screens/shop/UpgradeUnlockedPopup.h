#pragma once

#include "ui/popups/BaseHardPopup.h"

struct Item;
struct Upgrade;

/// Says which upgrade or cape the player has just bought.
class UpgradeUnlockedPopup : public BaseHardPopup
{
    SCREEN(UpgradeUnlockedPopup)
    WIDGET(icon)
    WIDGET(description)

public:
    /// When its new tier is booked.
    void SetupUpgradePurchase(const Upgrade &upgrade);
    void SetupMasteryCapePurchase(const Item &cape);

private:
    /// Answers that were held up come together: what nobody has closed yet is told as well.
    void Notify(std::string text);
};
