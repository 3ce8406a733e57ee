#pragma once

#include <optional>
#include <vector>

#include "data/skilling/JobTask.h"

class Random;

struct ItemWithCost {
    const ::Item *Item = nullptr;
    int Amount = 0;
};

/// Forecasts how long a task can run and what it yields.
namespace TaskEstimates
{
constexpr float SecondsPerHour = 3600;

/// The maximum number of hours for which a task continues while the player is offline.
int GetOfflineHours(const PlayerFacts &player = PlayerFacts::Local());
/// Seconds until the player runs out of materials. `std::nullopt` if the task uses no materials or takes no
/// time.
std::optional<float> GetSecondsUntilOutOfMaterials(const JobTask &task,
                                                   const PlayerFacts &player = PlayerFacts::Local());

std::vector<ItemWithCost> GetTaskCostItems(const JobTask &task);
/// The number of completions for which the player has enough materials. Returns the largest `int` if the task
/// costs nothing. Ignores cost reductions, except the one for planks.
int GetMaximumCompletionsAfterCostChecks(const JobTask &task, const std::vector<ItemWithCost> &costs,
                                         const PlayerFacts &player = PlayerFacts::Local());

/// Simulates random loot to estimate its value. Failed attempts and empty drops lower the result.
int CalculateEstimatedGoldPerHourFromLoot(const std::vector<EnemyLoot> &table, Random &random,
                                          int completionsPerHour, float successPercentage);
} // namespace TaskEstimates
