#include "base/Log.h"
#include "messages/CombatMessages.h"
#include "session/NetworkClient.h"
#include "state/player/PlayerData.h"

namespace
{
CombatStyle PlayerData::*StyleMemberFor(AttackStyle weapon)
{
    switch (weapon) {
    case AttackStyle::Magic:
        return &PlayerData::ActiveMagicCombatStyle;
    case AttackStyle::Archery:
        return &PlayerData::ActiveArcheryCombatStyle;
    default:
        return &PlayerData::ActiveCombatStyle;
    }
}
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
    if (item.HealthAppliedOnConsume > 0)
        AddHealth(item.GetHealing(*this));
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

CombatStyle PlayerData::GetCombatStyleFor(AttackStyle weapon) const
{
    return this->*StyleMemberFor(weapon);
}

CombatStyle PlayerData::GetCombatStyleOfBlows(AttackStyle weapon) const
{
    const auto &style = this->*StyleMemberFor(weapon);
    return unreadStyles.Find(&style).value_or(style);
}

void PlayerData::SetCombatStyle(CombatStyle style)
{
    auto &current = this->*StyleMemberFor(Equipment.GetAttackStyle());
    if (current == style)
        return;
    NetworkClient::SendData(UpdateCombatStyleMessage{.CombatStyle = std::uint8_t(style)});
    unreadStyles.Add(&current, current);
    current = style;
}
