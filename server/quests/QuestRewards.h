#pragma once

#include "messages/TaskMessages.h"
#include "server/Player.h"

class Random;
struct QuestEntryInfo;

/// The rewards for completed quests.
namespace QuestRewards
{
/// `bringsPet` replaces the roll for a pet.
ClaimedQuestRewardMessage Roll(const QuestEntryInfo &quest, QuestPeriodType period, const Player &player,
                               Random &random, std::optional<bool> bringsPet);
bool HasRoomFor(const Player &player, const ClaimedQuestRewardMessage &reward);
/// Adds everything in the same order as the client, so that items get the same slots.
void Give(Player &player, const ClaimedQuestRewardMessage &reward);
} // namespace QuestRewards
