#pragma once

#include "base/Subscriptions.h"
#include "data/combat/WornBonuses.h"

/// The total bonuses of the equipped items: combat bonuses, and a speed boost in percent for each skill.
class PlayerEquipmentBonuses
{
public:
    static inline Event<> OnBonusesUpdated;

    /// Subscribes to changes of equipment, potions and enchantments. Call it once.
    void Setup();

    int TotalStrengthBonus() const { return WornBonuses::Total(&Item::StrengthBonus); }
    int TotalAccuracyBonus() const { return WornBonuses::Total(&Item::AccuracyBonus); }
    int TotalDefenceBonus() const { return WornBonuses::Total(&Item::DefenceBonus); }
    int TotalArcheryStrengthBonus() const { return WornBonuses::Total(&Item::ArcheryStrengthBonus); }
    int TotalArcheryAccuracyBonus() const { return WornBonuses::Total(&Item::ArcheryAccuracyBonus); }
    int TotalArcheryDefenceBonus() const { return WornBonuses::Total(&Item::ArcheryDefenceBonus); }
    int TotalMagicStrengthBonus() const { return WornBonuses::Total(&Item::MagicStrengthBonus); }
    int TotalMagicAccuracyBonus() const { return WornBonuses::Total(&Item::MagicAccuracyBonus); }
    int TotalMagicDefenceBonus() const { return WornBonuses::Total(&Item::MagicDefenceBonus); }

    /// The skill's speed boost in percent, from equipped items, tools and enchantments.
    float GetSkillBoost(Skill skill) const;
    /// `GetSkillBoost` for all skills with a boost. Limited to 80 %, because a task cannot be shortened by
    /// more.
    OrderedMap<Skill, float> GetSkillBoostsWithArtificalBonuses() const;

    float GetDefenceReductionBoost() const { return WornBonuses::GetDefenceReductionBoost(); }

    // The game does not use the functions below.
    float GetAccuracyBoostForCurrentAttackStyle() const { return WornBonuses::GetAccuracyBoost(); }
    float GetDamageBoostForCurrentAttackStyle() const { return WornBonuses::GetDamageBoost(); }
    /// The speed boosts in percent from equipped items only, for all skills with a boost.
    OrderedMap<Skill, float> GetSkillBoosts() const;

private:
    Subscriptions subscriptions;
};
