#pragma once

#include "base/Random.h"
#include "data/Enums.h"

/// The four types of clan events, and the skills that each type can be about.
namespace ClanEventTypes
{
inline constexpr ClanEventType All[] = {ClanEventType::Gathering, ClanEventType::Crafting,
                                        ClanEventType::CombatBigExpDaily, ClanEventType::CombatBigLootDaily};

Skill RollSkill(ClanEventType type, Random &random);
/// Returns the type of event that fits the skill. Needed for events that are offered to all players, because
/// such an offer only names a skill.
ClanEventType TypeFor(Skill skill);
} // namespace ClanEventTypes
