#include "screens/chat/ChatButton.h"

#include "state/chat/ChatboxManager.h"

ChatButton::ChatButton(ViewModel *parent, ChannelId channel)
    : HeaderButton(parent, "chat", "chat", [channel] { ChatboxManager::OpenChat(channel); })
{
    KeepFresh(
        [this] {
            const auto &chat = ChatboxManager::Instance();
            if (const int whisperers = chat.CountUnreadPrivateChats())
                SetBadge(whisperers);
            else
                SetDot(chat.HasUnreadMessages());
        },
        ChatboxManager::OnTabsChanged);
}
