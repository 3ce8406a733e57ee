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
    if (health > MaxHealth()) // Makes sure that `OnHealthChanged` is raised.
        lastReportedHealth = health;
    ChangeHealth([&](Belongings &belongings) { belongings.Health = std::min(health, MaxHealth()); });
}

void PlayerData::AddHealth(int health)
{
    ChangeHealth([&](Belongings &belongings) { belongings.AddHealth(health, *this); });
}

void PlayerData::ApplyDamage(int damage, bool invokeDeathEvent)
{
    int remainingHealth = 0;
    Inventory.Prediction.ApplyServerChange(
        [&](Belongings &belongings) { remainingHealth = belongings.TakeDamage(damage, *this); });
    if (remainingHealth > 0)
        return RaiseHealthEvent();
    OnHealthChanged(lastReportedHealth = remainingHealth, MaxHealth());
    HandleDeath(invokeDeathEvent);
}

void PlayerData::HandleDeath(bool invokeDeathEvent)
{
    SetCurrentHealth(MaxHealth());
    if (invokeDeathEvent)
        OnDeath();
}

void PlayerData::Eat(const Item &food)
{
    Inventory.Prediction.Predict(EatMessage{.ItemId = food.ItemId},
                                 [this, &food](Belongings &belongings) { belongings.Eat(food, *this); });
    RaiseHealthEvent();
}

void PlayerData::ApplyFoodFromServer(const Item &food)
{
    Inventory.ApplyChange({food.ItemId, -1},
                          [&](Belongings &belongings) { return belongings.Eat(food, *this); });
    RaiseHealthEvent();
}

void PlayerData::HealAfterLevelUp(int levelBefore)
{
    ChangeHealth([&](Belongings &belongings) { belongings.HealAfterLevelUp(levelBefore, *this); });
}

void PlayerData::ChangeHealth(const PredictedBelongings::Action &change)
{
    Inventory.Prediction.ApplyServerChange(change);
    RaiseHealthEvent();
}

void PlayerData::RaiseHealthEvent()
{
    const int previousHealth = std::exchange(lastReportedHealth, CurrentHealth());
    if (lastReportedHealth != previousHealth)
        OnHealthChanged(lastReportedHealth, MaxHealth());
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

CombatStyle PlayerData::GetConfirmedCombatStyleFor(AttackStyle weapon) const
{
    const auto &style = this->*StyleMemberFor(weapon);
    return unconfirmedStyles.FindServerValue(&style).value_or(style);
}

void PlayerData::SetCombatStyle(CombatStyle style)
{
    auto &current = this->*StyleMemberFor(Equipment.GetAttackStyle());
    if (current == style)
        return;
    NetworkClient::SendData(UpdateCombatStyleMessage{.CombatStyle = std::uint8_t(style)});
    unconfirmedStyles.Add(&current, current);
    current = style;
}
