#include "screens/chat/ChatPopups.h"

#include "screens/chat/ChatCommandsPopup.h"
#include "screens/chat/ChatboxPopup.h"
#include "ui/popups/PopupManager.h"

void RegisterChatPopups(PopupManager &popups)
{
    popups.Register<ChatboxPopup, ChatCommandsPopup>();
}
