#include "screens/chat/ChatButton.h"

#include "state/chat/ChatboxManager.h"

ChatButton::ChatButton(Screen *above, ChannelId channel)
    : HeaderButton(above, "chat", "chat", [channel] { ChatboxManager::OpenChat(channel); })
{
    KeepFresh([this] { SetDot(ChatboxManager::Instance().HasUnreadMessages()); },
              ChatboxManager::OnTabsChanged);
}
