#include "screens/chat/ChatButton.h"

#include "state/chat/ChatboxManager.h"

ChatButton::ChatButton(ViewModel *parent) : HeaderButton(parent, "chat", "chat", ChatboxManager::OpenChat)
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
