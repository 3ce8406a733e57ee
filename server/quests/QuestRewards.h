#pragma once

#include "messages/TaskMessages.h"
#include "server/Player.h"

class Random;
struct QuestEntryInfo;

/// The rewards for completed quests.
namespace QuestRewards
{
/// Rolls the reward for a completed quest. `bringsPet` replaces the roll that decides whether it contains a
/// pet.
ClaimedQuestRewardMessage Roll(const QuestEntryInfo &quest, QuestPeriodType period, const Player &player,
                               Random &random, std::optional<bool> bringsPet);
bool HasRoomFor(const Player &player, const ClaimedQuestRewardMessage &reward);
/// Gives the player the reward, in the same order as the client, so that items get the same slots.
void Give(Player &player, const ClaimedQuestRewardMessage &reward);
} // namespace QuestRewards
