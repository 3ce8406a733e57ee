#include "session/SessionHandlers.h"

#include "base/Log.h"
#include "messages/MessageType.h"
#include "session/DebugLoginStopwatch.h"
#include "session/MessageHandlers.h"
#include "session/NetworkClient.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/Popups.h"

using MessageHandlers::Add;
using MessageHandlers::AddEvent;
using MessageHandlers::AddResponseHandler;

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

void RegisterSessionHandlers()
{
    RegisterErrorHandler();
    Add(MessageType::LoginDataMessage, HandleLoginData);
    AddEvent(NetworkClient::OnServerUpdateMessageReceived,
             &NotifyServerUpdateMessage::UpdateStartTimeUtcTicks);
    AddEvent<NotifyCancelServerUpdateMessage>(NetworkClient::OnServerUpdateCancelMessageReceived);
    AddEvent(NetworkClient::OnDisplayNameChangeReceived);
    AddResponseHandler<AddOrRemovePlayerFromWhiteListMessage>(
        [](const auto &message) { NetworkClient::OnPlayerAddedOrRemovedFromWhiteList(message.Username); });
    Add<SelectGameModeMessage>([](const auto &message) {
        NetworkClient::SessionLoginData.value().GameMode = message.GameMode;
        NetworkClient::OnGameModeSelectionMessageReceived(message.GameMode);
    });
}
