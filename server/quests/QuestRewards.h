#pragma once

#include "messages/TaskMessages.h"
#include "server/Player.h"

class Random;
struct QuestEntryInfo;

/// What completed quests bring.
namespace QuestRewards
{
/// `bringsPet` decides in place of chance.
ClaimedQuestRewardMessage Roll(const QuestEntryInfo &quest, QuestPeriodType period, const Player &player,
                               Random &random, std::optional<bool> bringsPet);
bool HasRoomFor(const Player &player, const ClaimedQuestRewardMessage &reward);
/// In the client's order.
void Give(Player &player, const ClaimedQuestRewardMessage &reward);
} // namespace QuestRewards
