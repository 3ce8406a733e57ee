#pragma once

#include "server/chat/Conversations.h"

/// Adds older messages to a new world, so that the chat is not empty.
void AddSampleLines(Conversations &conversations);

/// Makes the bots reply to players. From time to time, one of them writes something without being asked.
void AddChatBotActions(Bots &bots, Conversations &conversations, Random &random);
