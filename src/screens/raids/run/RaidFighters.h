#pragma once

#include "screens/combat/DamageSplat.h"
#include "screens/raids/run/RaidEquipment.h"
#include "state/raids/RunningRaid.h"

/// Base of players and enemies in a raid battle: shows name, health and the time until the next attack.
class RaidFighterEntry : public ViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("made by the game")
    WIDGET(name)
    WIDGET(healthBar)
    WIDGET(attackBar)
    /// Markers with the damage of the latest hits. While all markers are visible, further hits are not shown.
    ROWS(DamageSplat, damageSplats)

public:
    void ShowHit(int damage);
    /// Shows the progress towards the next attack. The bar is empty if the fighter is dead.
    void MoveBar(double lastAttack, double interval);

protected:
    explicit RaidFighterEntry(ViewModel *parent);

    void ShowHealth(int current, int maximum);

private:
    int health = 0;
};

/// A party member in a raid battle, with equipment.
class RaidPlayerEntry : public RaidFighterEntry
{
    VIEW_MODEL(RaidPlayerEntry)
    CHILD(RaidEquipment, equipment)
    WIDGET(ownEntry) ///< Visible if this is the local player's entry.

public:
    explicit RaidPlayerEntry(ViewModel *parent);

    void Setup(const RunningRaid::Member &player);
    const RunningRaid::Member &Player() const { return player; }

private:
    void Refresh();

    RunningRaid::Member player;
};

class RaidEnemyEntry : public RaidFighterEntry
{
    VIEW_MODEL(RaidEnemyEntry)
    WIDGET(icon)
    WIDGET(stats) ///< Button that opens the enemy's levels.

public:
    explicit RaidEnemyEntry(ViewModel *parent);

    void Setup(const RaidEnemy &enemy);

private:
    const JobTask *task = nullptr;
};
