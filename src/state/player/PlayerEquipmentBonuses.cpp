#include "state/player/PlayerEquipmentBonuses.h"

#include <algorithm>
#include <cmath>

#include "data/skilling/BoostManager.h"
#include "state/player/PlayerData.h"

namespace
{
constexpr float HighestListedBoost = 80;

/// Leaves out the skills without a boost.
OrderedMap<Skill, float> BySkill(auto boostOf)
{
    OrderedMap<Skill, float> boosts;
    for (const auto &member : MembersOf<Skill>().All()) {
        const auto skill = Skill(member.value);
        if (const float boost = skill == Skill::None ? 0 : boostOf(skill); boost != 0)
            boosts.Add(skill, boost);
    }
    return boosts;
}

Skill SkillOfWeapon(Skill inMelee)
{
    switch (PlayerData::Instance().Equipment.GetAttackStyle()) {
    case AttackStyle::Archery:
        return Skill::Archery;
    case AttackStyle::Magic:
        return Skill::Magic;
    default:
        return inMelee;
    }
}

float GetCombatBoost(Skill skill)
{
    return std::trunc(BoostManager::GetEquipmentBoost(skill)) + BoostManager::GetEnchantmentBoost(skill);
}
} // namespace

void PlayerEquipmentBonuses::Setup(const std::vector<const Item *> &items)
{
    for (const auto *item : items)
        OnEquipItem(*item);
    subscriptions.Follow(PlayerEquipment::OnEquippedItemWithBonuses,
                         [this](const Item &item) { OnEquipItem(item); });
    subscriptions.Follow(PlayerEquipment::OnUnequipItem, [this](const Item &item) { OnUnequipItem(item); });
    for (auto *event : {&PlayerPotions::OnPotionEffectsModified, &PlayerEnchantments::OnEnchantmentsChanged})
        subscriptions.Follow(*event, [] { OnBonusesUpdated(); });
}

void PlayerEquipmentBonuses::Reset()
{
    counted.clear();
    OnBonusesUpdated();
}

float PlayerEquipmentBonuses::GetSkillBoost(Skill skill) const
{
    return BoostManager::GetSkillingSpeedBoost(skill);
}

OrderedMap<Skill, float> PlayerEquipmentBonuses::GetSkillBoosts() const
{
    return BySkill([](Skill skill) { return BoostManager::GetEquipmentBoost(skill); });
}

OrderedMap<Skill, float> PlayerEquipmentBonuses::GetSkillBoostsWithArtificalBonuses() const
{
    return BySkill(
        [this](Skill skill) { return std::clamp(GetSkillBoost(skill), 0.0f, HighestListedBoost); });
}

float PlayerEquipmentBonuses::GetAccuracyBoostForCurrentAttackStyle() const
{
    return GetCombatBoost(SkillOfWeapon(Skill::Rigour));
}

float PlayerEquipmentBonuses::GetDamageBoostForCurrentAttackStyle() const
{
    return GetCombatBoost(SkillOfWeapon(Skill::Strength));
}

float PlayerEquipmentBonuses::GetDefenceReductionBoost() const
{
    return GetCombatBoost(Skill::Defence);
}

void PlayerEquipmentBonuses::OnEquipItem(const Item &item)
{
    counted.push_back(&item);
    OnBonusesUpdated();
}

void PlayerEquipmentBonuses::OnUnequipItem(const Item &item)
{
    std::erase_if(counted, [&](const Item *other) { return other->ItemId == item.ItemId; });
    OnBonusesUpdated();
}

int PlayerEquipmentBonuses::Total(int Item::*bonus) const
{
    int total = 0;
    for (const auto *item : counted)
        total += item->*bonus;
    return total;
}
