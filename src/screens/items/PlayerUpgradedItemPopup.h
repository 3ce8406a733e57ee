#pragma once

#include "data/items/Item.h"
#include "ui/popups/BaseHardPopup.h"

/// A banner that announces an item upgrade by any player for a few seconds.
class PlayerUpgradedItemPopup : public BaseHardPopup
{
    VIEW_MODEL(PlayerUpgradedItemPopup)
    WIDGET(panel) ///< slides in when its `value` becomes 1, and out when it becomes 0
    WIDGET(text)
    WIDGET(image)

public:
    PlayerUpgradedItemPopup();

    /// Opens the banner, or replaces its text if it is open.
    void Setup(std::string_view playerName, const Item &itemBeingUpgraded);

private:
    Routine<> RunAnimations();
};
