#pragma once

#include "engine/Routine.h"
#include "state/SceneSingleton.h"

/// Whether the account is a guest's: one without e-mail and password, which groups, trade and chat refuse.
/// A control for guests asks `IsGuest`, and follows the login and `OnAccountVerified`.
class GuestModeManager : public SceneSingleton<GuestModeManager>
{
public:
    /// The guest has become a full account during play.
    static inline Event<> OnAccountVerified;

    bool IsGuest() const { return guest; }
    void UpdateGuestStatus(bool isGuest, bool raiseEvent);

    /// Asks the account service to make the guest's account a full one, and tells him what came of it.
    void AddCredentials(std::string email, std::string password);

private:
    Routine<> Verify(std::string email, std::string password);

    bool guest = false;
    bool verifying = false;
    Routines routines; ///< an answer that comes after this login counts for nothing
};
