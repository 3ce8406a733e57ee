#pragma once

#include "server/chat/Conversations.h"
#include "server/console/Console.h"

/// Adds the console commands that make bots write in the chat, and those that simulate faults of the chat
/// server.
void AddChatCommands(Console &console, Bots &bots, Conversations &conversations, ChatServer &chat);
