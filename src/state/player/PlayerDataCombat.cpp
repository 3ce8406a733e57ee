#include <algorithm>

#include "base/Log.h"
#include "base/NumericExtensions.h"
#include "state/player/PlayerData.h"

namespace
{
/// Whoever wears this item gets more health from food.
constexpr int NourishingItemId = 676;
constexpr float NourishingPercentage = 20;
} // namespace

void PlayerData::SetCurrentHealth(int health)
{
    if (health == currentHealth)
        return;
    currentHealth = std::min(health, MaxHealth());
    OnHealthChanged(currentHealth, MaxHealth());
}

void PlayerData::AddHealth(int health)
{
    SetCurrentHealth(currentHealth + std::min(health, MaxHealth() - currentHealth));
}

void PlayerData::EatFood(const Item &item)
{
    int heal = item.HealthAppliedOnConsume;
    if (heal <= 0)
        return;
    if (ItemIsEquipped(NourishingItemId, true))
        heal = NumericExtensions::MultiplyByPercentage(heal, NourishingPercentage);
    AddHealth(heal);
}

void PlayerData::ApplyDamage(int damage, bool invokeDeathEvent)
{
    SetCurrentHealth(currentHealth - damage);
    if (currentHealth <= 0)
        HandleDeath(invokeDeathEvent);
}

void PlayerData::HandleDeath(bool invokeDeathEvent)
{
    SetCurrentHealth(MaxHealth());
    if (invokeDeathEvent)
        OnDeath();
}

std::string PlayerData::GetSkillForActiveCombatStyle() const
{
    const auto style = GetCombatStyle();
    if (Equipment.GetAttackStyle() == AttackStyle::Magic)
        return style == CombatStyle::Accurate ? "magic" : "mixed";
    if (Equipment.GetAttackStyle() == AttackStyle::Archery)
        return style == CombatStyle::Accurate ? "archery" : "mixed";
    switch (style) {
    case CombatStyle::Mixed:
        return "mixed";
    case CombatStyle::Accurate:
        return "rigour";
    case CombatStyle::Aggressive:
        return "strength";
    case CombatStyle::Defensive:
        return "defence";
    }
    Log::Warning("Error resolving skill for combat style: " + std::to_string(int(style)));
    return "None";
}

CombatStyle PlayerData::*PlayerData::StyleOfWeapon() const
{
    switch (Equipment.GetAttackStyle()) {
    case AttackStyle::Magic:
        return &PlayerData::ActiveMagicCombatStyle;
    case AttackStyle::Archery:
        return &PlayerData::ActiveArcheryCombatStyle;
    default:
        return &PlayerData::ActiveCombatStyle;
    }
}
