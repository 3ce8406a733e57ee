#pragma once

#include "server/Player.h"

class Random;
struct QuestEntryInfo;

/// Chooses quests that are suitable for a player.
namespace QuestGenerator
{
/// Returns new quests for the current day or week, with the number of rerolls. Also contains older quests
/// whose reward has not been claimed.
QuestList GenerateList(const Player &player, QuestPeriodType period, Random &random);
int CountRerolls(QuestPeriodType period);
/// Returns a quest that neither `list` nor the player has yet, or `std::nullopt` if there is none.
std::optional<NetworkQuestEntry> GenerateQuest(const Player &player, QuestPeriodType period, QuestList &list,
                                               Random &random);
NetworkQuestEntry Begin(const QuestEntryInfo &quest, QuestPeriodType period, Random &random);
} // namespace QuestGenerator
