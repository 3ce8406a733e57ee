#pragma once

#include "screens/inventory/ItemTile.h"
#include "state/clanevents/MinigameManager.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// The results of a skilling event. The items are already in the player's inventory.
class MinigameEndedPopup : public BaseHardPopup
{
    VIEW_MODEL(MinigameEndedPopup)
    WIDGET(description)
    WIDGET(type)
    WIDGET(pointsReceived)
    WIDGET(experienceGained)
    WIDGET(rewardPotentialUnlocked)
    WIDGET(rewardsReceived)
    WIDGET(noRewards)
    WIDGET(continueButton)
    ROWS(ItemTile, rewards)

public:
    MinigameEndedPopup();

    /// Shows the results. The popup closes when the player opens another page, unless the next event starts
    /// automatically.
    void Setup(const MinigameEndedMessage &message, const Minigame &minigame);
};
