#pragma once

#include "data/clan/Guild.h"

/// How far a clan's daily quests are.
namespace ClanQuestRules
{
/// The quest that a contribution counts for; null when none is open.
DailyGuildQuest *FindOpen(Guild::Quests &quests, int entityId);
bool AreAllCompleted(const Guild::Quests &quests);
} // namespace ClanQuestRules
