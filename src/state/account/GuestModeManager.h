#pragma once

#include "engine/Routine.h"
#include "state/SceneSingleton.h"

/// Knows whether the player uses a guest account, which has no e-mail and password. Guests cannot use groups,
/// trade and chat. A widget that only guests see has to check `IsGuest` at login and after
/// `OnAccountVerified`.
class GuestModeManager : public SceneSingleton<GuestModeManager>
{
public:
    /// Raised when a guest has registered while playing. Registered accounts are called verified.
    static inline Event<> OnAccountVerified;

    bool IsGuest() const { return guest; }
    void UpdateGuestStatus(bool isGuest, bool raiseEvent);

    /// Registers the guest's account with the account service, and shows the result.
    void AddCredentials(std::string email, std::string password);

private:
    Routine<> Register(std::string email, std::string password);

    bool guest = false;
    bool isRegistering = false;
    Routines routines; ///< Stopped when the game scene is destroyed, so late responses are ignored.
};
