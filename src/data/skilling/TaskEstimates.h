#pragma once

#include <optional>
#include <vector>

#include "data/skilling/JobTask.h"

class Random;

struct ItemWithCost {
    const ::Item *Item = nullptr;
    int Amount = 0;
};

/// What a player can expect of a task: how long it goes on and what it brings in.
namespace TaskEstimates
{
constexpr float SecondsPerHour = 3600;

/// For how many hours a task goes on while the player is away.
int GetOfflineHours(const PlayerFacts &player = PlayerFacts::Local());
/// Seconds until the player's materials are used up. None when he cannot run out, or nobody can tell.
std::optional<float> GetSecondsUntilOutOfMaterials(const JobTask &task,
                                                   const PlayerFacts &player = PlayerFacts::Local());

std::vector<ItemWithCost> GetTaskCostItems(const JobTask &task);
/// The largest int for what costs nothing. Of all reductions, only that for planks counts.
int GetMaximumCompletionsAfterCostChecks(const JobTask &task, const std::vector<ItemWithCost> &costs,
                                         const PlayerFacts &player = PlayerFacts::Local());

/// Found by drawing. Failed attempts and empty drops lower it.
int CalculateEstimatedGoldPerHourFromLoot(const std::vector<EnemyLoot> &table, Random &random,
                                          int completionsPerHour, float successPercentage);
} // namespace TaskEstimates
