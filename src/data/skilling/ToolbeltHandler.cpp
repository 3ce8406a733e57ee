/*
 * Works out the speed boost that a toolbelt passes on from a tool in the inventory. The boost
 * requires an equipped toolbelt, an upgrade tier that covers the skill and no equipped tool for
 * that skill. If all of this holds, the best usable tool supplies the percentage.
 */
#include "data/skilling/ToolbeltHandler.h"

#include <algorithm>

#include "base/Log.h"
#include "data/items/ItemDatabase.h"
#include "data/player/UpgradeDatabase.h"

namespace
{
const std::vector<int> &GetTools(Skill skill)
{
    // Static, because the function returns a reference that must stay valid after the call.
    static const std::vector<int> none;
    const auto *tools = ItemDatabase::ToolsBySkill.Find(skill);
    return tools ? *tools : none;
}
} // namespace

bool ToolbeltHandler::CanApplyToolbeltToCurrentTask(Skill skill, const PlayerFacts &player)
{
    if (!player.EquippedItemsContainString("toolbelt"))
        return false;
    const auto tier = std::ranges::find_if(TOOLBELT_SKILLS, [&](const auto &skills) {
        return std::ranges::find(skills, skill) != skills.end();
    });
    const int owned = UpgradeDatabase::GetCurrentBenefit(UpgradeType::upgrade_toolbelt, player);
    // The position in the list is zero-based, so `owned` must exceed it: mining is at position 1
    // and needs at least 2. The check for `end()` rejects skills that no tier lists.
    return tier != TOOLBELT_SKILLS.end() && owned > tier - TOOLBELT_SKILLS.begin();
}

bool ToolbeltHandler::ToolIsEquipped(Skill skill, const PlayerFacts &player)
{
    return std::ranges::any_of(GetTools(skill), [&](int id) { return player.ItemIsEquipped(id, true); });
}

const Item *ToolbeltHandler::GetHighestLevelToolAvailableFromInventoryForTask(Skill skill,
                                                                              const PlayerFacts &player)
{
    const Item *best = nullptr;
    for (const int id : GetTools(skill)) {
        const auto &tool = ItemDatabase::GetItem(id);
        if (player.GetItemAmount(id) <= 0 || player.GetLevel(tool.SkillBoost->Skill) < tool.RequiredLevel())
            continue;
        // A tool without a level requirement gives way to the next usable one. Otherwise a higher
        // level is needed, so the first of equal tools stays.
        if (!best || !best->LevelRequirement || tool.RequiredLevel() > best->RequiredLevel())
            best = &tool;
    }
    return best;
}

float ToolbeltHandler::GetBoostPercentageFromToolbelt(Skill skill, const PlayerFacts &player)
{
    if (!CanApplyToolbeltToCurrentTask(skill, player))
        return 0;
    if (ToolIsEquipped(skill, player)) {
        Log::Info("Tool already equipped. Toolbelt won't be applied.");
        return 0;
    }
    const auto *tool = GetHighestLevelToolAvailableFromInventoryForTask(skill, player);
    return tool ? tool->SkillBoost->BoostPercentage : 0;
}

float ToolbeltHandler::GetBoostPercentageFromToolbelt(const Item &item, const PlayerFacts &player)
{
    return item.SkillBoost ? GetBoostPercentageFromToolbelt(item.SkillBoost->Skill, player) : 0;
}
