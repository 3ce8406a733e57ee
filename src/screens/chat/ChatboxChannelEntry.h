#pragma once

#include "data/Enums.h"
#include "ui/ViewModel.h"

struct ChatTab;

/// A tab of the chat window.
class ChatboxChannelEntry : public ViewModel
{
    VIEW_MODEL(ChatboxChannelEntry)
    WIDGET(button) ///< The value is 1 while the tab is selected.
    WIDGET(mark)   ///< Visible if the tab has unread messages.
    WIDGET(leave)  ///< Closes the tab. Only for private messages.

public:
    explicit ChatboxChannelEntry(ViewModel *parent);

    void Setup(const ChatTab &tab);
    ChannelId Channel() const { return channel; }
    const std::string &OtherPlayerUsername() const { return otherPlayerUsername; }

private:
    void ConfirmLeaving() const;

    ChannelId channel{};
    std::string otherPlayerUsername;
};
