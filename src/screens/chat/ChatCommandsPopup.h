#pragma once

#include "ui/popups/BaseHardPopup.h"

/// Explains the commands that the player can type into the chat.
class ChatCommandsPopup : public BaseHardPopup
{
    VIEW_MODEL(ChatCommandsPopup)

public:
};
