#pragma once

#include "data/Enums.h"
#include "ui/Screen.h"

struct ChatTab;

/// A tab of the chat window.
class ChatboxChannelEntry : public Screen
{
    SCREEN(ChatboxChannelEntry)
    WIDGET(button) ///< The value is 1 while the tab is selected.
    WIDGET(mark)   ///< Visible if the tab has unread messages.
    WIDGET(leave)  ///< Closes the tab. Only for private messages.

public:
    explicit ChatboxChannelEntry(Screen *parent);

    void Setup(const ChatTab &tab);
    ChannelId Channel() const { return channel; }
    const std::string &OtherPlayerUsername() const { return otherPlayerUsername; }

private:
    void ConfirmLeaving() const;

    ChannelId channel{};
    std::string otherPlayerUsername;
};
