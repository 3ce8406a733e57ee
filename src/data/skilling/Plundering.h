#pragma once

#include <functional>

#include "data/skilling/JobTask.h"

/// The rules of tasks that can fail.
namespace Plundering
{
/// In percent. Every advantage that is trained up to its cap closes its share of the gap to 100. Pets have
/// levels of their own, and no clan.
float CalculatePlunderingTaskSuccessChance(const JobTask &task, const std::function<int(Skill)> &levelOf,
                                           int clanBonus = 0);
/// For the player himself.
float CalculatePlunderingTaskSuccessChance(const JobTask &task,
                                           const PlayerFacts &player = PlayerFacts::Local());

/// How many kinds of its loot would need a new slot of the inventory. Gold never does.
int CountLootWithoutSlot(const JobTask &task, const PlayerFacts &player = PlayerFacts::Local());
} // namespace Plundering
