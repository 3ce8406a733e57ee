#pragma once

#include "data/clan/Guild.h"

/// Helpers for the daily quests of a clan.
namespace ClanQuestRules
{
/// The unfinished quest for the item or monster with this id; `nullptr` if there is none.
DailyGuildQuest *FindUnfinished(Guild::Quests &quests, int entityId);
bool AreAllCompleted(const Guild::Quests &quests);
} // namespace ClanQuestRules
