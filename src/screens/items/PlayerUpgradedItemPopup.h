#pragma once

#include "data/items/Item.h"
#include "ui/popups/BaseHardPopup.h"

/// A banner that announces an item upgrade by any player for a few seconds.
class PlayerUpgradedItemPopup : public BaseHardPopup
{
    VIEW_MODEL(PlayerUpgradedItemPopup)
    WIDGET(panel) ///< value 1 while visible, 0 while outside the window
    WIDGET(text)
    WIDGET(image)

public:
    PlayerUpgradedItemPopup();

    /// Opens the banner, or replaces its text if it is open.
    void Setup(std::string_view playerName, const Item &itemBeingUpgraded);

private:
    Routine<> RunAnimations();
};
