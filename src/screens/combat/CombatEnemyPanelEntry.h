#pragma once

#include "data/skilling/JobTask.h"
#include "screens/combat/DamageSplat.h"
#include "ui/Rows.h"

/// A monster in its lobby or in a fight: its card, and itself in the open. It draws what it is told and knows
/// no fight, so that every kind of fight can show one. Only the bar of its next attack follows the common
/// timers by itself.
class CombatEnemyPanelEntry : public Screen
{
    SCREEN(CombatEnemyPanelEntry)
    WIDGET(body) ///< all of it, as it comes in
    WIDGET(name)
    WIDGET(weakness)
    WIDGET(attackSpeed)
    WIDGET(healthBar)
    WIDGET(attackBar)
    WIDGET(icon)    ///< the monster
    WIDGET(respawn) ///< counts down over it while it is dead
    WIDGET(rigour)  ///< its levels, as on the next five
    WIDGET(strength)
    WIDGET(defence)
    WIDGET(health)
    WIDGET(archery)
    WIDGET(magic)
    WIDGET(loot)
    ROWS(DamageSplat, damageSplats) ///< hits take the first that is free

public:
    explicit CombatEnemyPanelEntry(Screen *parent);

    /// A monster in full health.
    void Setup(const JobTask &task, AttackStyle npcAttackStyleWeakness);
    /// `None` keeps the one that is shown.
    void OverrideNpcWeakness(AttackStyle style);

    int Health() const { return currentHealth; }
    void SetHealth(int health);
    void ResetHealth() { SetHealth(Maximum()); }
    /// Shows a hit, and leaves the health to whoever knows it.
    void ShowHit(int damage);

    void DoAttackAnimation();
    /// The bar stays where it is until the next `Setup`.
    void Freeze() { active = false; }
    /// 0: it stays dead.
    void HandleDeath(double secondsUntilRespawn);
    void HandleRespawn();

    // Without a caller in the game.
    /// Shows a hit and takes its damage.
    void ApplyDamageDirect(int damage);

private:
    int Maximum() const { return task ? task->EnemyHealth : 0; }
    void UpdateValues();
    void MoveBar();
    Routine<> Lunge();

    /// A copy: a clan's boss is made for one fight.
    std::optional<JobTask> task;
    AttackStyle weakStyle = {};
    int currentHealth = 0;
    bool active = false;
    double respawnsAt = 0; ///< 0 while it lives
};
