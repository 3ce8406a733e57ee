#pragma once

#include "screens/clanevents/bosses/ClanBossFightPlayerFood.h"
#include "screens/combat/DamageSplat.h"

struct ClanBossEnemyAttackedPlayersMessage;

/// A player in a fight against a clan boss.
class ClanBossFightPlayerEntry : public ViewModel
{
    VIEW_MODEL(ClanBossFightPlayerEntry)
    WIDGET(name)
    WIDGET(damage) ///< the damage dealt and the damage taken
    WIDGET(health)
    WIDGET(dead)
    WIDGET(info)
    CHILD(DamageSplat, damageSplat)
    CHILD(ClanBossFightPlayerFood, food)

public:
    explicit ClanBossFightPlayerEntry(ViewModel *parent);

    void Setup(std::uint8_t playerId);

private:
    void Refresh();
    void OnEnemyAttack(const ClanBossEnemyAttackedPlayersMessage &message);

    std::uint8_t playerId = 0;
};
