#pragma once

#include "screens/menu/HeaderButton.h"

/// Opens the chat, and is marked while something in it waits to be read.
class ChatButton : public HeaderButton
{
public:
    explicit ChatButton(Screen *above);
};
