#pragma once

#include "server/Player.h"

class Random;
struct QuestEntryInfo;

/// Chooses quests that are suitable for a player.
namespace QuestGenerator
{
/// Returns new quests for the current day or week, and older ones whose reward has not been claimed.
QuestList GenerateList(const Player &player, QuestPeriodType period, Random &random);
int CountRerolls(QuestPeriodType period);
/// Returns a new quest for `list`, or `std::nullopt` if no other quest is suitable.
std::optional<NetworkQuestEntry> GenerateQuest(const Player &player, QuestPeriodType period, QuestList &list,
                                               Random &random);
NetworkQuestEntry Begin(const QuestEntryInfo &quest, QuestPeriodType period, Random &random);
} // namespace QuestGenerator
