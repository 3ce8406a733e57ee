#pragma once

#include "base/Random.h"
#include "data/Enums.h"

/// The four kinds of clan events, and the skills that each is about.
namespace ClanEventTypes
{
inline constexpr ClanEventType All[] = {ClanEventType::Gathering, ClanEventType::Crafting,
                                        ClanEventType::CombatBigExpDaily, ClanEventType::CombatBigLootDaily};

Skill RollSkill(ClanEventType type, Random &random);
/// An event that is offered says only its skill.
ClanEventType TypeFor(Skill skill);
} // namespace ClanEventTypes
