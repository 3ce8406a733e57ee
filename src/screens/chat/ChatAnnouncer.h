#pragma once

#include "base/Subscriptions.h"

/// Opens the chat window when the chat server is ready and closes it when the connection is lost. Shows a
/// toast for each new private message. Part of the game scene.
class ChatAnnouncer
{
public:
    ChatAnnouncer();
    ~ChatAnnouncer();

private:
    Subscriptions subscriptions;
};
