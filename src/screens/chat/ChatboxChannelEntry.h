#pragma once

#include "data/Enums.h"
#include "ui/Screen.h"

struct ChatTab;

/// One tab of the chat window.
class ChatboxChannelEntry : public Screen
{
    SCREEN(ChatboxChannelEntry)
    WIDGET(button) ///< selected while its value is 1
    WIDGET(mark)   ///< something new waits there
    WIDGET(leave)  ///< only for whispers

public:
    explicit ChatboxChannelEntry(Screen *parent);

    void Setup(const ChatTab &tab);
    ChannelId Channel() const { return channel; }
    const std::string &OtherPlayerUsername() const { return otherPlayerUsername; }

private:
    void AskWhetherToLeave() const;

    ChannelId channel{};
    std::string otherPlayerUsername;
};
