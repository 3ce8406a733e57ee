#pragma once

#include "base/Subscriptions.h"
#include "data/items/Item.h"

/// What the worn items give together: bonuses in a fight, and a boost in percent for each skill.
class PlayerEquipmentBonuses
{
public:
    static inline Event<> OnBonusesUpdated;

    /// Counts what is worn at the login, and follows equipment, potions and enchantments from then on.
    void Setup(const std::vector<const Item *> &items);
    void Reset();

    int TotalStrengthBonus() const { return Total(&Item::StrengthBonus); }
    int TotalAccuracyBonus() const { return Total(&Item::AccuracyBonus); }
    int TotalDefenceBonus() const { return Total(&Item::DefenceBonus); }
    int TotalArcheryStrengthBonus() const { return Total(&Item::ArcheryStrengthBonus); }
    int TotalArcheryAccuracyBonus() const { return Total(&Item::ArcheryAccuracyBonus); }
    int TotalArcheryDefenceBonus() const { return Total(&Item::ArcheryDefenceBonus); }
    int TotalMagicStrengthBonus() const { return Total(&Item::MagicStrengthBonus); }
    int TotalMagicAccuracyBonus() const { return Total(&Item::MagicAccuracyBonus); }
    int TotalMagicDefenceBonus() const { return Total(&Item::MagicDefenceBonus); }

    /// Worn items, toolbelt and enchantments.
    float GetSkillBoost(Skill skill) const;
    /// Of the worn items alone, for the skills that they boost.
    OrderedMap<Skill, float> GetSkillBoosts() const;
    /// `GetSkillBoost` of the skills that have one, up to the 80 % by which a task can be shortened.
    OrderedMap<Skill, float> GetSkillBoostsWithArtificalBonuses() const;

    float GetAccuracyBoostForCurrentAttackStyle() const;
    float GetDamageBoostForCurrentAttackStyle() const;
    float GetDefenceReductionBoost() const;

private:
    void OnEquipItem(const Item &item);
    void OnUnequipItem(const Item &item);
    int Total(int Item::*bonus) const;

    std::vector<const Item *> counted;
    Subscriptions subscriptions;
};
