#pragma once

#include "data/items/Item.h"
#include "ui/popups/BaseHardPopup.h"

/// A banner that comes in for a few seconds and says which item a player has upgraded.
class PlayerUpgradedItemPopup : public BaseHardPopup
{
    SCREEN(PlayerUpgradedItemPopup)
    WIDGET(panel) ///< its value is 1 in sight and 0 beyond the window's edge
    WIDGET(text)
    WIDGET(image)

public:
    PlayerUpgradedItemPopup();

    /// Replaces an earlier announcement.
    void Setup(std::string_view playerName, const Item &itemBeingUpgraded);

private:
    Routine<> RunAnimations();
};
