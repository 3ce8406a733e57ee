#pragma once

#include <functional>
#include <string>

#include "base/Event.h"
#include "session/BackendLoginResult.h"

/// Sends the player's sign-in, registration and recovery requests to the account service. A new request
/// cancels the previous one of the same kind, whose callbacks are then not called.
///
/// Callbacks are never called before the function returns. Call `CancelAll` before destroying objects that
/// the callbacks use.
namespace AuthenticationLogic
{
using LoginCallback = std::function<void(const BackendLoginResult &)>;
using GuestCreatedCallback = std::function<void(const BackendLoginResult &, const std::string &guestId)>;
using RegistrationCallback = std::function<void(const std::string &email, const std::string &password)>;
/// `message` is the account service's error message for the player, as plain text.
using ErrorCallback = std::function<void(const std::string &message)>;

/// The preferences key for the id of this device's guest account. The caller of `LoginAnonymous` saves the id
/// in the `onRegistration` callback.
inline constexpr auto GUEST_CUSTOM_ID_PLAYERPREF = "anonymousLoginId";

/// Raised after an existing account has signed in, after the `onSuccess` callback.
inline Event<const BackendLoginResult &> OnLoginSuccessful;

void Login(std::string email, std::string password, LoginCallback onSuccess, ErrorCallback onFailure);
/// Signs in with this device's guest account. If the account did not exist and was created by this call, only
/// `onRegistration` is called.
void LoginAnonymous(LoginCallback onSuccess, ErrorCallback onFailure, GuestCreatedCallback onRegistration);
void Register(std::string username, std::string email, std::string password, RegistrationCallback onSuccess,
              ErrorCallback onFailure);
void SendAccountRecoveryEmail(std::string email, std::function<void()> onSuccess, ErrorCallback onFailure);

void CancelLogin();
void CancelAll();
} // namespace AuthenticationLogic
