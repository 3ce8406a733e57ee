#pragma once

#include "screens/menu/HeaderButton.h"

/// A header button that opens the chat. Shows the number of players with unread private messages, or a dot
/// for other unread messages.
class ChatButton : public HeaderButton
{
public:
    explicit ChatButton(ViewModel *parent);
};
