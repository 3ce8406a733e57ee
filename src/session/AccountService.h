#pragma once

#include <stdexcept>
#include <string>

#include "engine/Routine.h"
#include "session/BackendLoginResult.h"

/// Thrown if a request to the account service fails. The message is one line in the player's language.
class AccountServiceError : public std::runtime_error
{
public:
    /// The error code if `AddCredentials` is called for an account that is no longer a guest account.
    static constexpr auto AlreadyVerified = "AlreadyVerified";

    std::string Code;

    AccountServiceError(std::string code, const std::string &message)
        : std::runtime_error(message), Code(std::move(code))
    {
    }
};

/// Sends requests to the account service, where players sign in and register.
///
/// All functions throw AccountServiceError on failure. Each function takes at least until the next frame,
/// even if it fails, so that the caller can first open a loading popup.
namespace AccountService
{
Routine<BackendLoginResult> SignInWithEmail(std::string email, std::string password);
/// Signs in a guest. Creates an account if there is none with this id.
Routine<BackendLoginResult> SignInAsGuest(std::string guestId);
/// Creates an account. The username is also used as the display name.
Routine<> Register(std::string username, std::string email, std::string password);
Routine<> SendRecoveryEmail(std::string email);
/// Converts a guest account to a full account.
Routine<> AddCredentials(std::string sessionTicket, std::string email, std::string username,
                         std::string password);
} // namespace AccountService
