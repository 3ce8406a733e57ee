#pragma once

#include "server/chat/Conversations.h"
#include "server/combat/CombatGroups.h"

/// Makes bots act like players in a group fight: they protect themselves, eat, collect loot, respond to
/// emojis, and leave when the fight is over.
void AddGroupFightBotActions(Bots &bots, Parties &parties);
/// Restricts the group's chat channel to its members.
void RestrictGroupChat(Conversations &conversations, Parties &parties);
