#pragma once

#include <array>

#include "data/items/Item.h"

/// A worn toolbelt lends the speed of the best tool in the inventory.
namespace ToolbeltHandler
{
/// The skills that each tier of the toolbelt adds, from the first tier.
inline constexpr std::array TOOLBELT_SKILLS = {
    std::array{Skill::Woodcutting, Skill::Fishing}, std::array{Skill::Mining, Skill::Smithing},
    std::array{Skill::Cooking, Skill::Crafting},    std::array{Skill::Agility, Skill::Plundering},
    std::array{Skill::Foraging, Skill::Farming},    std::array{Skill::Brewing, Skill::Carpentry},
};

bool CanApplyToolbeltToCurrentTask(Skill skill, const PlayerFacts &player = PlayerFacts::Local());
bool ToolIsEquipped(Skill skill, const PlayerFacts &player = PlayerFacts::Local());
/// Of the tools that the player may use; null with none.
const Item *
GetHighestLevelToolAvailableFromInventoryForTask(Skill skill,
                                                 const PlayerFacts &player = PlayerFacts::Local());
/// Nothing while a tool of the skill is worn.
float GetBoostPercentageFromToolbelt(Skill skill, const PlayerFacts &player = PlayerFacts::Local());
/// For the skill that the item boosts.
float GetBoostPercentageFromToolbelt(const Item &item, const PlayerFacts &player = PlayerFacts::Local());
} // namespace ToolbeltHandler
