#pragma once

#include "server/chat/Conversations.h"

/// Lines from before the first start, so that nobody opens an empty chat.
void AddSampleLines(Conversations &conversations);

/// The companions answer players, and one of them now and then says something unasked.
void AddChatBots(Bots &bots, Conversations &conversations, Random &random);
