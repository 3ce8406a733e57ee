#pragma once

#include "base/Subscriptions.h"
#include "data/combat/WornBonuses.h"

/// The total bonuses of the equipped items: combat bonuses, and for each skill a speed boost in percent.
class PlayerEquipmentBonuses
{
public:
    static inline Event<> OnBonusesUpdated;

    /// Subscribes to changes of equipment, potions and enchantments. Call it only once.
    void Setup();

    int TotalStrengthBonus() const { return WornBonuses::TotalBonus(&Item::StrengthBonus); }
    int TotalAccuracyBonus() const { return WornBonuses::TotalBonus(&Item::AccuracyBonus); }
    int TotalDefenceBonus() const { return WornBonuses::TotalBonus(&Item::DefenceBonus); }
    int TotalArcheryStrengthBonus() const { return WornBonuses::TotalBonus(&Item::ArcheryStrengthBonus); }
    int TotalArcheryAccuracyBonus() const { return WornBonuses::TotalBonus(&Item::ArcheryAccuracyBonus); }
    int TotalArcheryDefenceBonus() const { return WornBonuses::TotalBonus(&Item::ArcheryDefenceBonus); }
    int TotalMagicStrengthBonus() const { return WornBonuses::TotalBonus(&Item::MagicStrengthBonus); }
    int TotalMagicAccuracyBonus() const { return WornBonuses::TotalBonus(&Item::MagicAccuracyBonus); }
    int TotalMagicDefenceBonus() const { return WornBonuses::TotalBonus(&Item::MagicDefenceBonus); }

    // The speed boosts in percent from equipped items, tools and enchantments
    float GetSkillBoost(Skill skill) const;
    OrderedMap<Skill, float> GetSkillBoostsWithArtificalBonuses() const;

    float GetDefenceReductionBoost() const { return WornBonuses::GetDefenceReductionBoost(); }

    // These functions are currently unused.
    float GetAccuracyBoostForCurrentAttackStyle() const { return WornBonuses::GetAccuracyBoost(); }
    float GetDamageBoostForCurrentAttackStyle() const { return WornBonuses::GetDamageBoost(); }
    /// For each skill with a speed boost, the boost in percent from equipped items only.
    OrderedMap<Skill, float> GetSkillBoosts() const;

private:
    Subscriptions subscriptions;
};
