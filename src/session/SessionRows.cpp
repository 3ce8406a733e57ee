#include "session/SessionRows.h"

#include "base/Log.h"
#include "engine/LocalizationManager.h"
#include "messages/MessageType.h"
#include "session/DebugLoginStopwatch.h"
#include "session/MessageRows.h"
#include "session/NetworkClient.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/Popups.h"

using LocalizationManager::GetLocalizedValue;
using MessageRows::Add;
using MessageRows::AddAnswer;
using MessageRows::AddEvent;

namespace
{
void HandleLoginData(const Json &json)
{
    Log::Info("Login data received. Login finished.");
    PopupManager::Instance().ClosePopupIfActive(HardPopup::RequestTwoFactorAuthenticationCodePopup);
    try {
        auto message = FromJson<LoginDataMessage>(json);
        NetworkClient::OurUsername = message.Username;
        NetworkClient::SessionLoginData = std::move(message);
        NetworkClient::OnLoginDataReceived(*NetworkClient::SessionLoginData);
    } catch (const std::exception &error) {
        Log::Error(std::string("Exception while deserializing login data: ") + error.what());
    }
    DebugLoginStopwatch::Stop();
}

void HandleResumeFailed(const DailyExperienceResumeFailedMessage &message)
{
    constexpr float MostMinutes = 1e9; // what a server sends must fit a TimeSpan
    const std::chrono::duration<double, std::ratio<60>> left(
        std::clamp(message.RemainingTimeMinutes, -MostMinutes, MostMinutes));
    const auto time =
        LocalizationManager::GetLocalizedTimerWithTwoValues(std::chrono::duration_cast<TimeSpan>(left));
    Popups::ShowLocalized("experience_resume_on_cooldown", {time});
}
} // namespace

void RegisterSessionRows()
{
    RegisterErrorRow();
    RegisterEventRows();
    Add(MessageType::LoginDataMessage, HandleLoginData);
    AddEvent(NetworkClient::OnServerUpdateMessageReceived,
             &NotifyServerUpdateMessage::UpdateStartTimeUtcTicks);
    AddEvent<NotifyCancelServerUpdateMessage>(NetworkClient::OnServerUpdateCancelMessageReceived);
    AddEvent(NetworkClient::OnDisplayNameChangeReceived);
    AddAnswer<AddOrRemovePlayerFromWhiteListMessage>(
        [](const auto &message) { NetworkClient::OnPlayerAddedOrRemovedFromWhiteList(message.Username); });
    Add<SelectGameModeMessage>([](const auto &message) {
        NetworkClient::SessionLoginData.value().GameMode = message.GameMode;
        NetworkClient::OnGameModeSelectionMessageReceived(message.GameMode);
    });
    AddAnswer(MessageType::ConfirmPhoneRegistrationMessage, [](const Json &) {
        NetworkClient::OnPhoneNumberSuccessfullyRegistered();
        Popups::ShowLocalized("phone_number_successfully_registered");
    });
    AddAnswer(MessageType::InvalidAuthCodeSubmittedMessage, [](const Json &) {
        Log::Info("Invalid auth code!");
        Popups::ShowLocalized("submitted_two_factor_authentication_code_invalid");
    });
    AddAnswer(MessageType::InvalidPhoneNumberMessage, [](const Json &) {
        Popups::ShowLocalized("invalid_phone_number");
        NetworkClient::OnInvalidPhoneNumberRegistered();
    });
    AddAnswer(MessageType::InitialPhoneNumberRegistrationSuccessMessage, [](const Json &) {
        Popups::ShowLocalized("initial_phone_number_registration_success");
        NetworkClient::OnPhoneNumberInitialRegistrationSuccess();
    });
    AddAnswer<DailyExperienceResumeFailedMessage>(HandleResumeFailed);
}
