#pragma once

#include "server/Player.h"

class Random;
struct QuestEntryInfo;

/// Chooses quests that suit a player.
namespace QuestGenerator
{
/// For the day or the week that runs, with its rerolls. Rewards that he has not claimed yet come along.
QuestList GenerateList(const Player &player, QuestPeriodType period, Random &random);
int CountRerolls(QuestPeriodType period);
/// One that neither the list nor the player has yet; nothing when there is no other.
std::optional<NetworkQuestEntry> GenerateQuest(const Player &player, QuestPeriodType period, QuestList &list,
                                               Random &random);
NetworkQuestEntry Begin(const QuestEntryInfo &quest, QuestPeriodType period, Random &random);
} // namespace QuestGenerator
