/*
 * Searches a clan's daily quests by completion and target.
 */
#include "data/clan/ClanQuestRules.h"

#include <algorithm>

DailyGuildQuest *ClanQuestRules::FindUnfinished(Guild::Quests &quests, int entityId)
{
    const auto found = std::ranges::find_if(quests, [&](const DailyGuildQuest &quest) {
        return quest.EntityId == entityId && !quest.IsCompleted();
    });
    // Points into the caller's vector, so it becomes invalid when that vector reallocates.
    return found == quests.end() ? nullptr : &*found;
}

bool ClanQuestRules::AreAllCompleted(const Guild::Quests &quests)
{
    // Also true for an empty list.
    return std::ranges::all_of(quests, &DailyGuildQuest::IsCompleted);
}
