#pragma once

#include "server/chat/ChatServer.h"

/// Lets players block one another. The game's list and the chat's are changed apart: a client with a link to
/// the chat tells that itself.
void AddBlockHandlers(GameServer &gameServer, ChatServer &chat, Players &players);
