#pragma once

#include "engine/Routine.h"
#include "state/SceneSingleton.h"

/// Whether the player uses a guest account, which has no e-mail and password. Guests cannot use groups, trade
/// and chat. To show something only to guests, check `IsGuest` at login and after `OnAccountVerified`.
class GuestModeManager : public SceneSingleton<GuestModeManager>
{
public:
    /// Raised when a guest has registered during play.
    static inline Event<> OnAccountVerified;

    bool IsGuest() const { return guest; }
    void UpdateGuestStatus(bool isGuest, bool raiseEvent);

    /// Asks the account service to turn the guest account into a full one, and shows the result.
    void AddCredentials(std::string email, std::string password);

private:
    Routine<> Verify(std::string email, std::string password);

    bool guest = false;
    bool verifying = false;
    Routines routines; ///< Stopped with the game scene, so late responses are ignored.
};
