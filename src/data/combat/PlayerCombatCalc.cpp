#include "data/combat/PlayerCombatCalc.h"

#include <algorithm>
#include <cmath>

#include "base/NumericExtensions.h"
#include "data/combat/AttackStyleStats.h"
#include "data/combat/WornBonuses.h"
#include "data/player/PotionDataDatabase.h"
#include "data/player/UpgradeDatabase.h"
#include "data/settings/SettingsDatabase.h"

using NumericExtensions::MultiplyByPercentage;

namespace
{
/// Returns the effect of the upgrade's first tier. Combat ignores higher tiers.
int GetFirstTierStrength(UpgradeType type)
{
    return UpgradeDatabase::GetTierStrength(type, 0);
}

bool OwnsUpgrade(UpgradeType type, const PlayerFacts &player)
{
    return player.GetOwnedTierCount(type) > 0;
}

/// False for clan bosses, because their task ids can equal those of normal monsters.
bool IsQuestMonster(const JobTask &task, const PlayerFacts &player)
{
    return !task.IsClanBoss && player.EnemyIsPartOfAnActiveQuest(task.TaskId);
}

bool IsClanQuestMonster(const JobTask &task, const PlayerFacts &player)
{
    return !task.IsClanBoss && player.ClanHasUnfinishedCombatQuest(task.TaskId);
}

double ApplyMonsterWeakness(const JobTask &task, double bonus, const Item &weapon, AttackStyle weakness)
{
    if (task.IsBoss) {
        const auto &monsterWeakness = weapon.WeaponMonsterWeakness;
        return monsterWeakness && monsterWeakness->DamageBoost >= 1 && monsterWeakness->AppliesTo(task.Name)
                   ? MultiplyByPercentage(bonus, double(monsterWeakness->DamageBoost))
                   : bonus;
    }
    const int boost = weapon.ExtraBoostAgainstWeakEnemiesPercentage;
    return boost >= 1 && (weakness == weapon.Style || task.IsWeakToStyle(weapon.Style))
               ? MultiplyByPercentage(bonus, double(boost))
               : bonus;
}

double ApplyNpcWeaknessFromEquippedWeapon(const JobTask &task, double bonus, AttackStyle weakness,
                                          const PlayerFacts &player)
{
    using enum UpgradeType;
    if (task.IsClanBoss && player.ClanUpgradeIsUnlocked(clan_upgrade_clan_boss_boost))
        bonus = MultiplyByPercentage(bonus, double(GetFirstTierStrength(clan_upgrade_clan_boss_boost)));
    if (OwnsUpgrade(upgrade_bounty_hunter, player) && player.EnemyIsAssigned(task.Name))
        bonus = MultiplyByPercentage(bonus, double(GetFirstTierStrength(upgrade_bounty_hunter)));
    const auto *weapon = player.GetItemInEquipmentSlot(EquipmentSlot::RightHand);
    if (!weapon)
        return bonus;
    if (IsQuestMonster(task, player))
        bonus = MultiplyByPercentage(bonus, double(weapon->ExtraBoostPercentageAgainstQuestMonsters));
    return ApplyMonsterWeakness(task, bonus, *weapon, weakness);
}

/// Uses single precision and this order of additions, because the server does the same.
float GetMaxHitModifier(const JobTask &task, AttackStyle weakness, const PlayerFacts &player)
{
    using enum UpgradeType;
    const auto style = player.GetAttackStyle();
    float modifier = 1;
    if (weakness == style || task.IsWeakToStyle(style))
        modifier = 1 + float(SettingsDatabase::SharedSettings().CombatNpcWeaknessDamageBoostPct) / 100;
    if (const float boost = WornBonuses::GetDamageBoost(player); boost > 0)
        modifier += boost / 100;
    if (OwnsUpgrade(upgrade_combat_quest_boost, player) && IsClanQuestMonster(task, player))
        modifier += float(GetFirstTierStrength(upgrade_combat_quest_boost)) / 100;
    if (style < AttackStyle::Archery && player.PotionEffectIsActive(PotionType::PurePower))
        modifier += float(PotionDataDatabase::GetStrength(PotionType::PurePower)) / 100;
    if (style == AttackStyle::Archery && player.PotionEffectIsActive(PotionType::GreatSight))
        modifier += float(PotionDataDatabase::GetStrength(PotionType::GreatSight)) / 100;
    return modifier;
}

int ApplyModifier(double hit, float modifier)
{
    return NumericExtensions::ToInt(modifier > 0 ? std::floor(hit * double(modifier)) : hit);
}
} // namespace

double PlayerCombatCalc::GetPlayerAccuracyEquipmentBonus(const JobTask &task, AttackStyle attackStyle,
                                                         AttackStyle npcAttackStyleWeakness,
                                                         const PlayerFacts &player)
{
    const int total = WornBonuses::TotalBonus(AttackStyleStats::Of(attackStyle).AccuracyBonus, player);
    return ApplyNpcWeaknessFromEquippedWeapon(task, total, npcAttackStyleWeakness, player);
}

double PlayerCombatCalc::GetPlayerStrengthEquipmentBonus(const JobTask &task, AttackStyle attackStyle,
                                                         AttackStyle npcAttackStyleWeakness,
                                                         const PlayerFacts &player)
{
    int total = WornBonuses::TotalBonus(AttackStyleStats::Of(attackStyle).StrengthBonus, player);
    if (attackStyle == AttackStyle::Archery)
        total = MultiplyByPercentage(
            total, float(UpgradeDatabase::GetClanBenefit(UpgradeType::clan_upgrade_bullseye, player)));
    return ApplyNpcWeaknessFromEquippedWeapon(task, total, npcAttackStyleWeakness, player);
}

double PlayerCombatCalc::GetPlayerDefenceEquipmentBonus(AttackStyle attackStyle, const JobTask &task,
                                                        const PlayerFacts &player)
{
    const int total = WornBonuses::TotalBonus(AttackStyleStats::Of(attackStyle).DefenceBonus, player);
    const auto *ammunition = player.GetItemInEquipmentSlot(EquipmentSlot::Ammunition);
    return ammunition && ammunition->MonsterDefensiveBoost &&
                   ammunition->MonsterDefensiveBoost->AppliesTo(task.Name)
               ? MultiplyByPercentage(total, float(ammunition->MonsterDefensiveBoost->DamageBoost))
               : total;
}

double PlayerCombatCalc::GetAccuracyBoost(const PlayerFacts &player)
{
    const auto style = player.GetAttackStyle();
    float boost = WornBonuses::GetAccuracyBoost(player);
    if (style == AttackStyle::Archery && player.PotionEffectIsActive(PotionType::GreatSight))
        boost += float(PotionDataDatabase::GetStrength(PotionType::GreatSight));
    if (style < AttackStyle::Archery && player.PotionEffectIsActive(PotionType::PurePower))
        boost += float(PotionDataDatabase::GetStrength(PotionType::PurePower));
    return std::max(0.0f, boost);
}

MaximumHit PlayerCombatCalc::GetMaximumHit(const JobTask &task, AttackStyle npcAttackStyleWeakness,
                                           const PlayerFacts &player)
{
    const auto style = player.GetAttackStyle();
    const double hit = MaximumHit::FromStrength(
        player.GetLevel(AttackStyleStats::Of(style).StrengthSkill),
        GetPlayerStrengthEquipmentBonus(task, style, npcAttackStyleWeakness, player));
    const float modifier = GetMaxHitModifier(task, npcAttackStyleWeakness, player);
    MaximumHit maximum{.Damage = ApplyModifier(hit, modifier)};
    const auto *potion = PotionDataDatabase::PotionsByType.Find(PotionType::DarkMagic);
    if (style == AttackStyle::Magic && potion && player.PotionEffectIsActive(PotionType::DarkMagic))
        maximum.DarkMagic = MaximumHit::DarkMagicBoost{
            (*potion)->ChanceOfTriggeringEffect,
            ApplyModifier(hit, modifier + float((*potion)->EffectStrengthPercentage) / 100)};
    return maximum;
}

int PlayerCombatCalc::GetPlayerMaxHit(Random &random, const JobTask &task, AttackStyle npcAttackStyleWeakness,
                                      const PlayerFacts &player)
{
    return GetMaximumHit(task, npcAttackStyleWeakness, player).Roll(random);
}

float PlayerCombatCalc::GetGroupExperienceMultiplier(size_t members, bool withClanMate,
                                                     const PlayerFacts &player)
{
    using enum UpgradeType;
    int percentage = 0;
    if (members > 1 && withClanMate && player.ClanUpgradeIsUnlocked(clan_upgrade_strength_in_numbers))
        percentage += UpgradeDatabase::GetTierStrength(clan_upgrade_strength_in_numbers, 0);
    if (members > 1 && player.GetOwnedTierCount(upgrade_teamwork) > 0)
        percentage += UpgradeDatabase::GetTierStrength(upgrade_teamwork, 0);
    return NumericExtensions::MultiplyByPercentage(1.0f, float(percentage));
}
