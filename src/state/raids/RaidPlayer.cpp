#include "state/raids/RaidPlayer.h"

#include <algorithm>

#include "data/combat/CombatCalc.h"
#include "data/items/Item.h"
#include "engine/Clock.h"
#include "state/player/PlayerData.h"

RaidPlayer::RaidPlayer(std::string username, int maxHealth)
    : Username(std::move(username)),
      MaxHealth(IsLocalPlayer() ? PlayerData::Instance().MaxHealth() : maxHealth), Health(MaxHealth)
{
}

bool RaidPlayer::IsLocalPlayer() const
{
    return PlayerData::IsOwnName(Username);
}

const Item *RaidPlayer::GetItemInSlot(EquipmentSlot slot) const
{
    const auto found = equippedItems.find(slot);
    return found == equippedItems.end() ? nullptr : found->second;
}

void RaidPlayer::EquipItem(const Item &item)
{
    if (item.EquipmentSlot == EquipmentSlot::None)
        return;
    equippedItems[item.EquipmentSlot] = &item;
    OnEquipItem(*this, item);
}

void RaidPlayer::UnequipItem(const Item &item)
{
    if (equippedItems.erase(item.EquipmentSlot) > 0)
        OnUnequipItem(*this, item);
}

/// Tools have no attack speed, so a player with a tool attacks as fast as without a weapon.
double RaidPlayer::GetAttackSeconds() const
{
    return CombatCalc::GetWeaponIntervalMS(GetItemInSlot(EquipmentSlot::RightHand)) / 1000.0;
}

void RaidPlayer::TakeDamage(int damage)
{
    DamageTaken += damage;
    DamageTakenCurrentNode += damage;
    Health = std::max(0, Health - damage);
    OnTakeDamage(*this, damage);
}

void RaidPlayer::AddHealth(int health)
{
    Health = std::min(MaxHealth, Health + health);
    OnHealthAdded(*this);
}

void RaidPlayer::OnHitEnemy(int damage)
{
    DamageDealt += damage;
    DamageDealtCurrentNode += damage;
    LastAttackTime = Clock::Now();
    OnDealDamage(*this, damage);
}

void RaidPlayer::OnNodeFinished()
{
    DamageDealtCurrentNode = 0;
    DamageTakenCurrentNode = 0;
}
