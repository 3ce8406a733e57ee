/*
 * Connects server messages about two-factor authentication and phone registration to the user
 * interface. `RegisterTwoFactorHandlers` adds one handler per message; when the message arrives,
 * its handler raises an event in `NetworkEvents`, shows a popup, or does both. Two messages are
 * registered by their struct type, the other four by a `MessageType` with the Json body ignored.
 * The handlers keep no state.
 */
#include "state/RegisterMessageHandlers.h"

#include "base/Log.h"
#include "engine/Scenes.h"
#include "messages/AccountMessages.h"
#include "messages/MessageType.h"
#include "session/MessageHandlers.h"
#include "session/NetworkEvents.h"
#include "ui/popups/Popups.h"

using MessageHandlers::AddResponseHandler;

namespace
{
void OnStateReceived(const SendAuthenticationStateMessage &message)
{
    // Logged before the scene check, so the log also shows states that are then dropped.
    Log::Info(std::string("Received authentication state message. Enabled: ") +
              (message.AuthenticationEnabled ? "True" : "False"));
    if (Scenes::ActiveScene() != "Game")
        return; // Nothing shows the state outside the game scene.
    // Hides the loading popup before raising the event, so that a popup opened by a listener is
    // not hidden here.
    Popups::HideLoading();
    NetworkEvents::OnAuthenticationStateReceived(message);
}
} // namespace

void RegisterTwoFactorHandlers()
{
    MessageHandlers::Add<SendAuthenticationStateMessage>(OnStateReceived);
    // This message arrives during sign-in, before the game scene exists. So its handler only raises an event.
    AddResponseHandler<RequestTwoFactorAuthenticationCodeFromClientMessage>([](const auto &) {
        Log::Info("Got RequestTwoFactorAuthenticationCodeFromClientMessage");
        NetworkEvents::OnTwoFactorAuthenticationCodeRequested();
    });
    AddResponseHandler(MessageType::ConfirmPhoneRegistrationMessage, [](const Json &) {
        NetworkEvents::OnPhoneNumberSuccessfullyRegistered();
        Popups::ShowSuccess("phone_number_successfully_registered");
    });
    // Raises no event: a wrong code is reported to the player by the popup alone.
    AddResponseHandler(MessageType::InvalidAuthCodeSubmittedMessage, [](const Json &) {
        Log::Info("Invalid auth code!");
        Popups::ShowError("submitted_two_factor_authentication_code_invalid");
    });
    AddResponseHandler(MessageType::InvalidPhoneNumberMessage, [](const Json &) {
        Popups::ShowError("invalid_phone_number");
        NetworkEvents::OnInvalidPhoneNumberRegistered();
    });
    AddResponseHandler(MessageType::InitialPhoneNumberRegistrationSuccessMessage, [](const Json &) {
        Popups::ShowSuccess("initial_phone_number_registration_success");
        NetworkEvents::OnPhoneNumberInitialRegistrationSuccess();
    });
}
