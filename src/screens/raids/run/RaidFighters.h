#pragma once

#include "screens/combat/DamageSplat.h"
#include "screens/raids/run/RaidEquipment.h"
#include "state/raids/RunningRaid.h"

/// What those who fight in a raid have in common: name, health and the time to the next attack.
class RaidFighterEntry : public Screen
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("made by the game")
    WIDGET(name)
    WIDGET(healthBar)
    WIDGET(attackBar)
    ROWS(DamageSplat, damageSplats) ///< a hit takes the first that is free

public:
    void ShowHit(int damage);
    /// Nothing moves for who is dead.
    void MoveBar(double since, double interval);

protected:
    explicit RaidFighterEntry(Screen *parent);

    void ShowHealth(int current, int maximum);

private:
    int health = 0;
};

/// Somebody of the party in a battle, with what he carries.
class RaidPlayerEntry : public RaidFighterEntry
{
    SCREEN(RaidPlayerEntry)
    CHILD(RaidEquipment, equipment)
    WIDGET(own) ///< in sight for the player himself, who can take his things off here

public:
    explicit RaidPlayerEntry(Screen *parent);

    void Setup(const RunningRaid::Member &player);
    const RunningRaid::Member &Player() const { return player; }

private:
    void Refresh();

    RunningRaid::Member player;
};

class RaidEnemyEntry : public RaidFighterEntry
{
    SCREEN(RaidEnemyEntry)
    WIDGET(icon)
    WIDGET(stats) ///< tells its levels

public:
    explicit RaidEnemyEntry(Screen *parent);

    void Setup(const RaidEnemy &enemy);

private:
    const JobTask *task = nullptr;
};
