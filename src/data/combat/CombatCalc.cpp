#include "data/combat/CombatCalc.h"

#include <algorithm>
#include <cmath>

#include "base/NumericExtensions.h"
#include "base/Random.h"
#include "data/combat/AttackStyleStats.h"
#include "data/combat/NPCCombatCalc.h"
#include "data/combat/PlayerCombatCalc.h"
#include "data/combat/WornBonuses.h"
#include "data/player/PotionDataDatabase.h"
#include "data/player/UpgradeDatabase.h"
#include "data/settings/SettingsDatabase.h"

using NumericExtensions::MultiplyByPercentage;
using NumericExtensions::ToInt;

namespace
{
double CombineLevelAndBonus(int level, double bonus)
{
    return std::floor((level + 8) * (std::floor(bonus) + 64) / 10);
}

/// The probability that the attacker's roll is higher than the defender's, in percent.
double GetHitPercentage(double accuracy, double defence)
{
    if (accuracy <= 0) // possible with very negative equipment bonuses
        return 0;
    return 100 * (accuracy < defence ? (accuracy - 1) / (2 * defence) : 1 - (defence + 1) / (2 * accuracy));
}

AttackOdds MakeOdds(double accuracy, double defence)
{
    const double hitPercentage = GetHitPercentage(accuracy, defence);
    return {.AccuracyLimit = ToInt(std::floor(hitPercentage)),
            .DefenceLimit = ToInt(std::floor(101 - hitPercentage))};
}

double ReduceByWeakness(double defence)
{
    const int reduction = SettingsDatabase::SharedSettings().CombatNpcWeaknessDefenceReductionPct;
    return std::trunc(std::max(0.0, defence - defence * reduction / 100));
}
} // namespace

int AttackOdds::Roll(Random &random) const
{
    if (DodgeChance != 0 && NumericExtensions::RandomPercentageHit(DodgeChance, random))
        return 0;
    const int accuracy = ToInt(AccuracyLimit * random.NextDouble());
    const int defence = ToInt(DefenceLimit * random.NextDouble());
    if (MultiplyByPercentage(double(accuracy), AccuracyBoost) <=
        MultiplyByPercentage(double(defence), DefenceBoost))
        return 0;
    const int maximum = std::max(1, MaximumHit.Roll(random));
    return random.Next(1, maximum + 1);
}

AttackOdds CombatCalc::GetPlayerOdds(const JobTask &npcTask, AttackStyle npcAttackStyleWeakness,
                                     const PlayerFacts &player)
{
    const auto style = player.GetAttackStyle();
    const auto &stats = AttackStyleStats::Of(style);
    const double accuracy = CombineLevelAndBonus(
        player.GetLevel(stats.AccuracySkill),
        PlayerCombatCalc::GetPlayerAccuracyEquipmentBonus(npcTask, style, npcAttackStyleWeakness, player));
    double defence = CombineLevelAndBonus(npcTask.EnemyDefenceLevel, npcTask.*stats.EnemyDefenceBonus);
    if (style != AttackStyle::None && npcAttackStyleWeakness == style)
        defence = ReduceByWeakness(defence);
    auto odds = MakeOdds(accuracy, defence);
    odds.AccuracyBoost = PlayerCombatCalc::GetAccuracyBoost(player);
    odds.MaximumHit = PlayerCombatCalc::GetMaximumHit(npcTask, npcAttackStyleWeakness, player);
    return odds;
}

AttackOdds CombatCalc::GetNpcOdds(const JobTask &npcTask, AttackStyle npcAttackStyle,
                                  const PlayerFacts &player)
{
    const auto style = npcAttackStyle == AttackStyle::None ? npcTask.UsedAttackStyle : npcAttackStyle;
    const auto &stats = AttackStyleStats::Of(style);
    auto odds = MakeOdds(
        CombineLevelAndBonus(npcTask.*stats.EnemyAccuracyLevel, npcTask.*stats.EnemyAccuracyBonus),
        CombineLevelAndBonus(player.GetLevel(Skill::Defence),
                             PlayerCombatCalc::GetPlayerDefenceEquipmentBonus(style, npcTask, player)));
    odds.DodgeChance = UpgradeDatabase::GetCurrentBenefit(UpgradeType::upgrade_combat_dodge, player);
    odds.DefenceBoost = WornBonuses::GetDefenceReductionBoost(player);
    odds.MaximumHit.Damage = NPCCombatCalc::GetNpcMaxHit(npcTask, style);
    return odds;
}

int CombatCalc::GetPlayerAttackIntervalMS(const PlayerFacts &player)
{
    constexpr int step = 10;
    int interval = GetWeaponIntervalMS(player.GetItemInEquipmentSlot(EquipmentSlot::RightHand));
    if (player.PotionEffectIsActive(PotionType::Swiftness))
        interval = NumericExtensions::MultiplyByNegativePercentage(
            interval, float(PotionDataDatabase::GetStrength(PotionType::Swiftness)));
    return (interval + step - 1) / step * step;
}

int CombatCalc::GetWeaponIntervalMS(const Item *weapon)
{
    return weapon && weapon->AttackInterval > 0 ? weapon->AttackInterval
                                                : SettingsDatabase::SharedSettings().UnarmedAttackSpeedMS;
}

AttackType CombatCalc::GetAttackTypeFromAttackStyle(AttackStyle style)
{
    switch (style) {
    case AttackStyle::None:
        return AttackType::None;
    case AttackStyle::Archery:
        return AttackType::Archery;
    case AttackStyle::Magic:
        return AttackType::Magic;
    default:
        return AttackType::Melee;
    }
}
