#include "screens/chat/ChatAnnouncer.h"

#include "screens/chat/ChatboxPopup.h"
#include "state/chat/ChatboxManager.h"
#include "state/chat/NetworkClientChatService.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

namespace
{
/// Closes the chat window and shows the reason. Does nothing if the window is not open.
void CloseWindow(std::string_view reason)
{
    auto &window = *PopupManager::Instance().GetPopup<ChatboxPopup>();
    if (!PopupManager::Instance().PopupIsActive(window.Popup()))
        return;
    Popups::ShowLocalized(reason);
    window.Close();
}

/// Shows a toast for a private message. The `subject` prevents a second toast of the same sender while the
/// first one is visible.
void ShowWhisper(const std::string &username)
{
    Popups::ShowLocalizedToast("new_private_message_title", "new_private_message_body", {username},
                               {.onClickAction = [username] { ChatboxManager::OpenPrivateChat(username); },
                                .subject = "whispers of " + username});
}
} // namespace

ChatAnnouncer::ChatAnnouncer()
{
    subscriptions.Subscribe(NetworkClientChatService::OnReadyToOpenChat,
                            [] { Popups::Open<ChatboxPopup>(); });
    subscriptions.Subscribe(NetworkClientChatService::OnDisconnectedFromChatServer,
                            [] { CloseWindow("chat_timeout"); });
    subscriptions.Subscribe(NetworkClientChatService::OnConnectionFailed,
                            [] { CloseWindow("chat_is_offline"); });
    subscriptions.Subscribe(ChatboxManager::OnUnreadPrivateMessage, ShowWhisper);
}

/// Removes the messages and unsent text, because another player may sign in on this device.
ChatAnnouncer::~ChatAnnouncer()
{
    PopupManager::Instance().GetPopup<ChatboxPopup>()->ClearChatContent();
}
