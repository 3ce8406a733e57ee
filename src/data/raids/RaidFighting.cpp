/*
 * Computes the health a player recovers, the levels and attack rhythm of enemies, and the outcome
 * of refining a weapon. No state is kept here; the settings, tasks and items are read from their
 * databases, so these must be loaded first. The refinement runs entirely in its constructor, which
 * leaves a result, an error key or neither.
 */
#include "data/raids/RaidFighting.h"

#include <algorithm>

#include "base/Log.h"
#include "base/NumericExtensions.h"
#include "data/inventory/WornItems.h"
#include "data/items/ItemDatabase.h"
#include "data/settings/SettingsDatabase.h"
#include "data/skilling/TaskDatabase.h"

/// Uses single precision and this order of operations like the server, because rounding differences would
/// change the health by one point.
int RaidFighting::RecoverHealth(int health, int maxHealth)
{
    const int percentage = SettingsDatabase::SharedSettings().RaidHealthPercentageToRecoverToAfterBattle;
    // The check of the maximum comes first, because the division needs a maximum above zero.
    if (maxHealth <= 0 || float(health) / float(maxHealth) * 100 >= float(percentage))
        return health;
    const float recovered = float(percentage) / 100 * float(maxHealth);
    // The cast drops the fraction: 50 percent of 101 is 50.5 and becomes 50. The maximum with the
    // old health keeps rounding from lowering it.
    return std::max(health, int(recovered));
}

// Works on a copy of the enemy, so the caller's task keeps its levels.
JobTask RaidFighting::RaiseOffensiveLevels(JobTask enemy, int offensiveStatsBoostPercentage)
{
    if (offensiveStatsBoostPercentage > 0)
        for (auto *level : {&enemy.EnemyRigourLevel, &enemy.EnemyStrengthLevel, &enemy.EnemyArcheryLevel,
                            &enemy.EnemyMagicLevel})
            *level = NumericExtensions::MultiplyByPercentage(*level, float(offensiveStatsBoostPercentage));
    return enemy;
}

std::vector<int> RaidFighting::GetAttackIntervals(const std::vector<const JobTask *> &enemies)
{
    std::vector<int> intervals;
    // Starts with the first enemy's interval; each enemy then adds a twentieth of its own for the
    // next one. Three enemies with 2000 get 2000, 2100 and 2200.
    int interval = enemies.empty() ? 0 : enemies.front()->EnemyAttackInterval;
    for (const auto *enemy : enemies) {
        intervals.push_back(interval);
        interval += enemy->EnemyAttackInterval / 20;
    }
    return intervals;
}

bool RaidRefinement::IsGemstone(const Item &item)
{
    return item.Name.find("gemstone") != std::string::npos;
}

RaidRefinement::RaidRefinement(const Item &gemstone, const Item *weapon, const PlayerFacts &player)
{
    const auto *task = TaskDatabase::FindTaskIf(TaskType::Crafting, [&](const JobTask &candidate) {
        return std::ranges::count(candidate.Costs, gemstone.ItemId, &ItemIdWithCost::Item) > 0;
    });
    if (!task) {
        Log::Error("No task uses the gemstone " + gemstone.Name);
        return;
    }
    // The order matters: the null check must come before the weapon's type is read. The comparison
    // relies on the enum listing weapon types in ascending order.
    if (!task->IsUnlocked(player))
        ErrorKey = "missing_level_requirements";
    else if (!weapon)
        ErrorKey = "raid_need_equipped_weapon_to_refine";
    else if (weapon->WeaponType == WeaponType::None)
        ErrorKey = "raid_weapon_cant_refine";
    else if (weapon->WeaponType >= task->WeaponType)
        ErrorKey = "raid_weapon_craft_incorrect_gemstone";
    if (!ErrorKey.empty())
        return;
    // The first item of the gemstone's weapon type and the weapon's class decides the outcome. If
    // none matches, both fields stay empty.
    for (const auto &[itemId, entry] : ItemDatabase::ItemList) {
        const Item *item = entry;
        if (item->WeaponType != task->WeaponType || item->WeaponClass != weapon->WeaponClass)
            continue;
        if (HasLevelFor(*item, player))
            Result = item;
        else
            ErrorKey = "raid_unable_to_equip_item_after_craft";
        return;
    }
}
