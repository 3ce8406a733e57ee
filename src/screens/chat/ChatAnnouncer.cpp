#include "screens/chat/ChatAnnouncer.h"

#include "screens/chat/ChatboxPopup.h"
#include "state/chat/ChatboxManager.h"
#include "state/chat/NetworkClientChatService.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

namespace
{
/// Nothing when the window is closed: nobody has missed the chat.
void CloseWindow(std::string_view reason)
{
    auto &window = *PopupManager::Instance().GetPopup<ChatboxPopup>();
    if (!PopupManager::Instance().PopupIsActive(window.Popup()))
        return;
    Popups::ShowLocalized(reason);
    window.Close();
}

/// One message for each sender, however fast he writes.
void ShowWhisper(const std::string &username)
{
    Popups::ShowLocalizedToast("new_private_message_title", "new_private_message_body", {username},
                               {.onClickAction = [username] { ChatboxManager::OpenPrivateChat(username); },
                                .subject = "whispers of " + username});
}
} // namespace

ChatAnnouncer::ChatAnnouncer()
{
    subscriptions.Subscribe(NetworkClientChatService::OnReadyToOpen, [] { Popups::Open<ChatboxPopup>(); });
    subscriptions.Subscribe(NetworkClientChatService::OnDisconnectedFromChatServer,
                            [] { CloseWindow("chat_timeout"); });
    subscriptions.Subscribe(NetworkClientChatService::OnConnectionFailed,
                            [] { CloseWindow("chat_is_offline"); });
    subscriptions.Subscribe(ChatboxManager::OnUnseenWhisper, ShowWhisper);
}

/// The next player of this device must not find what this one has read or begun to write.
ChatAnnouncer::~ChatAnnouncer()
{
    PopupManager::Instance().GetPopup<ChatboxPopup>()->ClearChatContent();
}
