#pragma once

#include "server/chat/ChatServer.h"

/// Lets players block each other. The game server and the chat have separate lists of blocked players, and a
/// client that is connected to the chat sends its requests to both.
void AddBlockHandlers(GameServer &gameServer, ChatServer &chat, Players &players);
