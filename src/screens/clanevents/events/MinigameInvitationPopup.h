#pragma once

#include "ui/popups/BaseHardPopup.h"

/// An invitation to a clan event. Closes when the invitation has expired.
class MinigameInvitationPopup : public BaseHardPopup
{
    VIEW_MODEL(MinigameInvitationPopup)
    WIDGET(description)
    WIDGET(cannotJoinReason) ///< the reason why the player cannot join now
    WIDGET(accept)
    WIDGET(decline)

public:
    MinigameInvitationPopup();

    /// Opens the popup, unless no event is offered or the tutorial is running.
    void Setup();

private:
    void Refresh();
    void HideWhenOver();
};
