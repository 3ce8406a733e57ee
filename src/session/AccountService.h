#pragma once

#include <stdexcept>
#include <string>

#include "engine/Routine.h"
#include "session/BackendLoginResult.h"

/// Why the account service did not do what it was asked, in one line for the player.
class AccountServiceError : public std::runtime_error
{
public:
    /// The code with which `AddCredentials` refuses an account that is no guest's any more.
    static constexpr auto AlreadyVerified = "AlreadyVerified";

    std::string Code;

    AccountServiceError(std::string code, const std::string &message)
        : std::runtime_error(message), Code(std::move(code))
    {
    }
};

/// The account service that players sign in to. Only this file knows its addresses and texts.
///
/// Every call throws AccountServiceError when it fails. No answer comes within the call, not even that
/// the service cannot be reached.
namespace AccountService
{
Routine<BackendLoginResult> SignInWithEmail(std::string email, std::string password);
/// For guests: the same id finds the same account again, and a new one makes a new account.
Routine<BackendLoginResult> SignInWithDevice(std::string customId);
/// The display name is the user name.
Routine<> Register(std::string username, std::string email, std::string password);
Routine<> SendRecoveryEmail(std::string email);
/// Makes a guest's account a full one.
Routine<> AddCredentials(std::string sessionTicket, std::string email, std::string username,
                         std::string password);
} // namespace AccountService
