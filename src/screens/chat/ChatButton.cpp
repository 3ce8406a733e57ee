#include "screens/chat/ChatButton.h"

#include "state/chat/ChatboxManager.h"

ChatButton::ChatButton(Screen *above) : HeaderButton(above, "chat", "chat", ChatboxManager::OpenChat)
{
    KeepFresh([this] { SetDot(ChatboxManager::Instance().HasUnreadMessages()); },
              ChatboxManager::OnTabsChanged);
}
