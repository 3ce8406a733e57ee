#pragma once

#include "server/chat/Conversations.h"
#include "server/console/Console.h"

/// The console's commands that let a companion talk, and that make the chat misbehave.
void AddChatCommands(Console &console, Bots &bots, Conversations &conversations, ChatServer &chat);
