/*
 * Adds up item bonuses and percentage boosts of a player's equipment, where accuracy and damage
 * first turn the attack style into a skill and all boosts then go through GetBoost.
 */
#include "data/combat/WornBonuses.h"

#include <cmath>

#include "data/combat/AttackStyleStats.h"
#include "data/items/ItemDatabase.h"
#include "data/player/BoostManager.h"

namespace
{
float GetBoost(Skill skill, const PlayerFacts &player)
{
    // Only the equipment part loses its fraction: 7.8 from equipment and 2.5 from enchantments
    // give 9.5, not 10.3.
    return std::trunc(BoostManager::GetEquipmentBoost(skill, player)) +
           BoostManager::GetEnchantmentBoost(skill, player);
}
} // namespace

int WornBonuses::TotalBonus(int Item::*bonus, const PlayerFacts &player)
{
    int total = 0;
    for (const int itemId : player.GetEquippedItemIds())
        total += ItemDatabase::GetItem(itemId).*bonus;
    return total;
}

float WornBonuses::GetAccuracyBoost(const PlayerFacts &player)
{
    return GetBoost(AttackStyleStats::Of(player.GetAttackStyle()).AccuracySkill, player);
}

float WornBonuses::GetDamageBoost(const PlayerFacts &player)
{
    return GetBoost(AttackStyleStats::Of(player.GetAttackStyle()).StrengthSkill, player);
}

float WornBonuses::GetDefenceReductionBoost(const PlayerFacts &player)
{
    return GetBoost(Skill::Defence, player);
}
