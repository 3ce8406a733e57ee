#pragma once

#include "data/quests/QuestDatabase.h"
#include "server/Player.h"

/// Removes all quests of a player, because random quests would disturb most tests.
inline void GiveNoQuests(Player &player)
{
    for (const auto period : {QuestPeriodType::Daily, QuestPeriodType::Weekly})
        player.Quests.Lists.ByPeriod.Set(period, {.End = DateTime(9999, 1, 1)});
    for (const auto &[skill, quests] : QuestDatabase::Quests)
        for (const auto *quest : quests)
            // Marks every quest as completed, so that the lists of the next days are empty as well.
            player.Quests.DoneForGood.push_back(quest->QuestType);
}
