#pragma once

#include "data/Enums.h"
#include "screens/menu/HeaderButton.h"

/// A header button that opens the chat. Shows the number of players with unread private messages, or a dot
/// for other unread messages. The chat opens with the unread private messages, otherwise with `channel`.
class ChatButton : public HeaderButton
{
public:
    explicit ChatButton(ViewModel *parent, ChannelId channel = {});
};
