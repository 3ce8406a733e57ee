#pragma once

#include "base/Event.h"
#include "state/SceneSingleton.h"

/// Whether the account is a guest's: one without e-mail and password, which groups, trade and chat refuse.
/// A control for guests asks `IsGuest`, and follows the login and `OnAccountVerified`.
class GuestModeManager : public SceneSingleton<GuestModeManager>
{
public:
    /// The guest has become a full account during play.
    static inline Event<> OnAccountVerified;

    bool IsGuest() const { return guest; }
    void UpdateGuestStatus(bool isGuest, bool raiseEvent)
    {
        guest = isGuest;
        if (raiseEvent && !isGuest)
            OnAccountVerified();
    }

private:
    bool guest = false;
};
