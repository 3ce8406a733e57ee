#pragma once

#include "ui/popups/BaseHardPopup.h"

/// An event is offered to the player. It closes by itself when the offer is over.
class MinigameInvitationPopup : public BaseHardPopup
{
    SCREEN(MinigameInvitationPopup)
    WIDGET(description)
    WIDGET(obstacle) ///< why he cannot accept now
    WIDGET(accept)
    WIDGET(decline)

public:
    MinigameInvitationPopup();

    /// Shows nothing without an offer, and in the tutorial.
    void Setup();

private:
    void Refresh();
    void HideWhenOver();
};
