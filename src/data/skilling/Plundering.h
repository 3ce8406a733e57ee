#pragma once

#include <functional>

#include "data/skilling/JobTask.h"

/// Rules for plundering tasks, which can fail.
namespace Plundering
{
/// The success rate in percent. Each skill in `SkillAdvantages` raises it in proportion to its level. It is
/// 100 % if all these skills have reached their caps. `levelOf` returns the levels of a player or a pet.
float CalculatePlunderingTaskSuccessChance(const JobTask &task, const std::function<int(Skill)> &levelOf,
                                           int clanBonus = 0);
/// The player's success rate in percent, including the clan's bonus.
float CalculatePlunderingTaskSuccessChance(const JobTask &task,
                                           const PlayerFacts &player = PlayerFacts::Local());

/// The number of different loot items that the player does not have in the inventory yet, so that each needs
/// a free slot. Gold needs none.
int CountLootWithoutSlot(const JobTask &task, const PlayerFacts &player = PlayerFacts::Local());
} // namespace Plundering
