#pragma once

#include <array>

#include "data/items/Item.h"

/// An equipped toolbelt gives the player the speed boost of the best tool in the inventory.
namespace ToolbeltHandler
{
/// The skills that each tier of the toolbelt upgrade adds, starting with the first tier.
inline constexpr std::array TOOLBELT_SKILLS = {
    std::array{Skill::Woodcutting, Skill::Fishing}, std::array{Skill::Mining, Skill::Smithing},
    std::array{Skill::Cooking, Skill::Crafting},    std::array{Skill::Agility, Skill::Plundering},
    std::array{Skill::Foraging, Skill::Farming},    std::array{Skill::Brewing, Skill::Carpentry},
};

bool CanApplyToolbeltToCurrentTask(Skill skill, const PlayerFacts &player = PlayerFacts::Local());
bool ToolIsEquipped(Skill skill, const PlayerFacts &player = PlayerFacts::Local());
/// The best tool in the inventory for which the player has the required level; `nullptr` if there is none.
const Item *
GetHighestLevelToolAvailableFromInventoryForTask(Skill skill,
                                                 const PlayerFacts &player = PlayerFacts::Local());
/// The speed boost of the best tool for this skill in the inventory, in percent. Returns 0 while a tool for
/// the skill is equipped.
float GetBoostPercentageFromToolbelt(Skill skill, const PlayerFacts &player = PlayerFacts::Local());
/// The toolbelt's speed boost for the skill of this tool, in percent.
float GetBoostPercentageFromToolbelt(const Item &item, const PlayerFacts &player = PlayerFacts::Local());
} // namespace ToolbeltHandler
