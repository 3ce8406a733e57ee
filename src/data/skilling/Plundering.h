#pragma once

#include <functional>

#include "data/skilling/JobTask.h"

/// Rules for plundering tasks, which can fail.
namespace Plundering
{
/// The success rate in percent. Each of the task's skills raises it, in proportion to its level. If all
/// skills have reached their caps, the rate is 100 %. `levelOf` returns the levels of a player or a pet.
float CalculatePlunderingTaskSuccessChance(const JobTask &task, const std::function<int(Skill)> &levelOf,
                                           int clanBonus = 0);
/// The player's success rate in percent, including the clan's bonus.
float CalculatePlunderingTaskSuccessChance(const JobTask &task,
                                           const PlayerFacts &player = PlayerFacts::Local());

/// The number of different loot items that would need a new inventory slot. Gold needs none.
int CountLootWithoutSlot(const JobTask &task, const PlayerFacts &player = PlayerFacts::Local());
} // namespace Plundering
