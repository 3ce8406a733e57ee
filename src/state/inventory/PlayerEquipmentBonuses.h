#pragma once

#include "base/Subscriptions.h"
#include "data/combat/WornBonuses.h"

/// What the worn items give together: bonuses in a fight, and a boost in percent for each skill.
class PlayerEquipmentBonuses
{
public:
    static inline Event<> OnBonusesUpdated;

    /// Follows equipment, potions and enchantments from now on.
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

    /// Worn items, toolbelt and enchantments.
    float GetSkillBoost(Skill skill) const;
    /// `GetSkillBoost` of the skills that have one, up to the 80 % by which a task can be shortened.
    OrderedMap<Skill, float> GetSkillBoostsWithArtificalBonuses() const;

    float GetDefenceReductionBoost() const { return WornBonuses::GetDefenceReductionBoost(); }

    // Without a caller in the game.
    float GetAccuracyBoostForCurrentAttackStyle() const { return WornBonuses::GetAccuracyBoost(); }
    float GetDamageBoostForCurrentAttackStyle() const { return WornBonuses::GetDamageBoost(); }
    /// Of the worn items alone, for the skills that they boost.
    OrderedMap<Skill, float> GetSkillBoosts() const;

private:
    Subscriptions subscriptions;
};
