#include "screens/chat/ChatboxChannelEntry.h"

#include "screens/chat/ChannelNames.h"
#include "state/chat/ChatboxManager.h"
#include "ui/popups/Popups.h"

ChatboxChannelEntry::ChatboxChannelEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(button.OnClick, [this] { ChatboxManager::Instance().Select(channel, otherPlayerUsername); });
    WhileActive(leave.OnClick, [this] { ConfirmLeaving(); });
}

void ChatboxChannelEntry::Setup(const ChatTab &tab)
{
    channel = tab.Channel;
    otherPlayerUsername = tab.OtherPlayerUsername;
    button.SetText(ChannelNames::Of(tab));
    button.SetValue(&tab == &ChatboxManager::Instance().ActiveChannel());
    mark.SetVisible(tab.HasUnread);
    leave.SetVisible(tab.IsPrivate());
}

void ChatboxChannelEntry::ConfirmLeaving() const
{
    Popups::Ask("are_you_sure",
                [username = otherPlayerUsername] {
                    if (ChatboxManager::Exists())
                        ChatboxManager::Instance().LeavePrivateChat(username);
                },
                {.actionKey = "leave_chat"});
}
