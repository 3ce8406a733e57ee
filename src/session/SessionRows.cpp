#include "session/SessionRows.h"

#include "base/Log.h"
#include "messages/MessageType.h"
#include "session/DebugLoginStopwatch.h"
#include "session/MessageRows.h"
#include "session/NetworkClient.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/Popups.h"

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
        NetworkClient::IsSigningIn = false;
        NetworkClient::OurUsername = message.Username;
        NetworkClient::SessionLoginData = std::move(message);
        NetworkClient::OnLoginDataReceived(*NetworkClient::SessionLoginData);
    } catch (const std::exception &error) {
        Log::Error(std::string("Exception while deserializing login data: ") + error.what());
    }
    DebugLoginStopwatch::Stop();
}
} // namespace

void RegisterSessionRows()
{
    RegisterErrorRow();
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
}
