#pragma once

#include "server/chat/Conversations.h"
#include "server/combat/CombatGroups.h"

/// Lets the companions fight as people do: they protect themselves, eat, take their loot along, answer an
/// emoji and leave when the fight is over.
void AddGroupFightBots(Bots &bots, Parties &parties);
/// Only its members hear what is said in a group.
void OpenGroupChat(Conversations &conversations, Parties &parties);
