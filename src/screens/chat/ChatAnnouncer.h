#pragma once

#include "base/Subscriptions.h"

/// Opens the chat window when the link is ready for the player and closes it with the link, and tells him
/// who whispers meanwhile. Part of the game scene.
class ChatAnnouncer
{
public:
    ChatAnnouncer();
    ~ChatAnnouncer();

private:
    Subscriptions subscriptions;
};
