#pragma once

#include "data/Enums.h"
#include "screens/menu/HeaderButton.h"

/// Opens the chat, and is marked while something in it waits to be read: with a number, if friends have
/// whispered. It opens at what they have whispered or, where the player is among others, at their channel.
class ChatButton : public HeaderButton
{
public:
    explicit ChatButton(Screen *parent, ChannelId channel = {});
};
