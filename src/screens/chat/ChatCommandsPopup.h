#pragma once

#include "ui/popups/BaseHardPopup.h"

/// Explains what the player can type into the chat besides what he has to say.
class ChatCommandsPopup : public BaseHardPopup
{
    SCREEN(ChatCommandsPopup)

public:
};
