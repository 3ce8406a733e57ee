#pragma once

#include "screens/inventory/ItemTile.h"
#include "state/clanevents/MinigameManager.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// What an event of a skill has brought. The items are in the inventory already.
class MinigameEndedPopup : public BaseHardPopup
{
    SCREEN(MinigameEndedPopup)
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

    /// With auto-run the next event does not close it.
    void Setup(const MinigameEndedMessage &message, const Minigame &minigame);
};
