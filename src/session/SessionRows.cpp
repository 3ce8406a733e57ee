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

void HandleResumeFailed(const Json &json)
{
    Popups::HideLoading();
    constexpr float MostMinutes = 1e9; // what a server sends must fit a TimeSpan
    const auto minutes = FromJson<DailyExperienceResumeFailedMessage>(json).RemainingTimeMinutes;
    const std::chrono::duration<double, std::ratio<60>> left(std::clamp(minutes, -MostMinutes, MostMinutes));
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
    Add<AddOrRemovePlayerFromWhiteListMessage>([](const auto &message) {
        Popups::HideLoading();
        NetworkClient::OnPlayerAddedOrRemovedFromWhiteList(message.Username);
    });
    Add<SelectGameModeMessage>([](const auto &message) {
        NetworkClient::SessionLoginData.value().GameMode = message.GameMode;
        NetworkClient::OnGameModeSelectionMessageReceived(message.GameMode);
    });
    Add(MessageType::ConfirmPhoneRegistrationMessage, [](const Json &) {
        Popups::HideLoading();
        NetworkClient::OnPhoneNumberSuccessfullyRegistered();
        Popups::ShowLocalized("phone_number_successfully_registered");
    });
    Add(MessageType::InvalidAuthCodeSubmittedMessage, [](const Json &) {
        Log::Info("Invalid auth code!");
        Popups::HideLoading();
        Popups::ShowLocalized("submitted_two_factor_authentication_code_invalid");
    });
    Add(MessageType::InvalidPhoneNumberMessage, [](const Json &) {
        Popups::HideLoading();
        Popups::ShowLocalized("invalid_phone_number");
        NetworkClient::OnInvalidPhoneNumberRegistered();
    });
    Add(MessageType::InitialPhoneNumberRegistrationSuccessMessage, [](const Json &) {
        Popups::HideLoading();
        Popups::ShowLocalized("initial_phone_number_registration_success");
        NetworkClient::OnPhoneNumberInitialRegistrationSuccess();
    });
    Add(MessageType::DailyExperienceResumeFailedMessage, HandleResumeFailed);
}
