/*
 * Translates six server messages about two-factor codes and phone numbers into popups and
 * `NetworkEvents` events. `RegisterTwoFactorRows` ties each message to its reaction, so it has to
 * run before the first of them arrives. From then on data flows one way, from the message to the
 * player or the event's listeners; nothing is stored or sent back here.
 */
#include "state/Rows.h"

#include "base/Log.h"
#include "engine/Scenes.h"
#include "messages/AccountMessages.h"
#include "messages/MessageType.h"
#include "session/MessageRows.h"
#include "session/NetworkEvents.h"
#include "ui/popups/Popups.h"

using MessageRows::AddAnswer;

namespace
{
void TellOfState(const SendAuthenticationStateMessage &message)
{
    Log::Info(std::string("Received authentication state message. Enabled: ") +
              (message.AuthenticationEnabled ? "True" : "False"));
    // Returning here also leaves the loading popup alone, because `HideLoading` comes later.
    if (Scenes::ActiveScene() != "Game")
        return; // nobody asked
    Popups::HideLoading();
    NetworkEvents::OnAuthenticationStateReceived(message);
}
} // namespace

/// What the server says about the player's phone.
void RegisterTwoFactorRows()
{
    MessageRows::Add<SendAuthenticationStateMessage>(TellOfState);
    // In the lobby, before there is a player.
    AddAnswer<RequestTwoFactorAuthenticationCodeFromClientMessage>([](const auto &) {
        Log::Info("Got RequestTwoFactorAuthenticationCodeFromClientMessage");
        NetworkEvents::OnTwoFactorAuthenticationCodeRequested();
    });
    // Here the event comes before the popup; the initial registration below does it the other way
    // round.
    AddAnswer(MessageType::ConfirmPhoneRegistrationMessage, [](const Json &) {
        NetworkEvents::OnPhoneNumberSuccessfullyRegistered();
        Popups::ShowSuccess("phone_number_successfully_registered");
    });
    AddAnswer(MessageType::InvalidAuthCodeSubmittedMessage, [](const Json &) {
        Log::Info("Invalid auth code!");
        Popups::Refuse("submitted_two_factor_authentication_code_invalid");
    });
    AddAnswer(MessageType::InvalidPhoneNumberMessage, [](const Json &) {
        Popups::Refuse("invalid_phone_number");
        NetworkEvents::OnInvalidPhoneNumberRegistered();
    });
    AddAnswer(MessageType::InitialPhoneNumberRegistrationSuccessMessage, [](const Json &) {
        Popups::ShowSuccess("initial_phone_number_registration_success");
        NetworkEvents::OnPhoneNumberInitialRegistrationSuccess();
    });
}
