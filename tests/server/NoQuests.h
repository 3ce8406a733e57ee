#pragma once

#include "data/quests/QuestDatabase.h"
#include "server/Player.h"

/// Which quests a player has is chance, and so is which of his deeds completes one. Tests that want some give
/// them to him.
inline void GiveNoQuests(Player &player)
{
    for (const auto period : {QuestPeriodType::Daily, QuestPeriodType::Weekly})
        player.Quests.Lists.ByPeriod.Set(period, {.End = DateTime(9999, 1, 1)});
    for (const auto &[skill, quests] : QuestDatabase::Quests)
        for (const auto *quest : quests)
            player.Quests.DoneForGood.push_back(quest->QuestType); // tomorrow's lists are empty, too
}
