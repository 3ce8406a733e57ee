#include "state/inventory/PlayerEquipmentBonuses.h"

#include <algorithm>

#include "data/player/BoostManager.h"
#include "state/player/PlayerData.h"

namespace
{
constexpr float HighestListedBoost = 80;

/// Calls `getBoost` for each skill and returns the boosts that are not 0.
OrderedMap<Skill, float> GetBoostsBySkill(auto getBoost)
{
    OrderedMap<Skill, float> boosts;
    for (const auto &member : MembersOf<Skill>().All()) {
        const auto skill = Skill(member.value);
        if (const float boost = skill == Skill::None ? 0 : getBoost(skill); boost != 0)
            boosts.Add(skill, boost);
    }
    return boosts;
}
} // namespace

void PlayerEquipmentBonuses::Setup()
{
    const auto update = [] { OnBonusesUpdated(); };
    for (auto *event : {&PlayerEquipment::OnEquippedItemWithBonuses, &PlayerEquipment::OnUnequipItem})
        subscriptions.Subscribe(*event, update);
    for (auto *event : {&PlayerPotions::OnPotionEffectsModified, &PlayerEnchantments::OnEnchantmentsChanged})
        subscriptions.Subscribe(*event, update);
}

float PlayerEquipmentBonuses::GetSkillBoost(Skill skill) const
{
    return BoostManager::GetSkillingSpeedBoost(skill);
}

OrderedMap<Skill, float> PlayerEquipmentBonuses::GetSkillBoosts() const
{
    return GetBoostsBySkill([](Skill skill) { return BoostManager::GetEquipmentBoost(skill); });
}

OrderedMap<Skill, float> PlayerEquipmentBonuses::GetSkillBoostsWithArtificalBonuses() const
{
    return GetBoostsBySkill(
        [this](Skill skill) { return std::clamp(GetSkillBoost(skill), 0.0f, HighestListedBoost); });
}
