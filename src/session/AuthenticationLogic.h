#pragma once

#include <functional>
#include <string>

#include "base/Event.h"
#include "session/BackendLoginResult.h"

/// The player's requests to the account service. One of each kind is under way at a time: a newer one ends
/// the older, and the answer to an ended request is dropped whole.
///
/// No answer comes within the call. Whoever goes while he waits for one calls `CancelAll` first.
namespace AuthenticationLogic
{
using LoggedIn = std::function<void(const BackendLoginResult &)>;
using GuestCreated = std::function<void(const BackendLoginResult &, const std::string &guestId)>;
using Registered = std::function<void(const std::string &email, const std::string &password)>;
/// The message is the service's own line for the player, and plain text.
using Failed = std::function<void(const std::string &message)>;

/// The preference that holds the id of this device's guest. Whoever lets a new guest play writes it.
inline constexpr auto GUEST_CUSTOM_ID_PLAYERPREF = "anonymousLoginId";

/// An existing account has signed in, and whoever asked has been told.
inline Event<const BackendLoginResult &> OnLoginSuccessful;

void Login(std::string email, std::string password, LoggedIn onSuccess, Failed onFailure);
/// Signs this device's guest in. When the service makes the account just now, only `onRegistration` hears.
void LoginAnonymous(LoggedIn onSuccess, Failed onFailure, GuestCreated onRegistration);
void Register(std::string username, std::string email, std::string password, Registered onSuccess,
              Failed onFailure);
void SendAccountRecoveryEmail(std::string email, std::function<void()> onSuccess, Failed onFailure);

void CancelLogin();
void CancelAll();
} // namespace AuthenticationLogic
