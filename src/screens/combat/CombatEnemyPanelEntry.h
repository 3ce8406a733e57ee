#pragma once

#include "data/skilling/JobTask.h"
#include "screens/combat/DamageSplat.h"
#include "ui/Rows.h"

/// A monster in a lobby or in a fight, with its health, levels and attack bar. Except for the attack bar,
/// which reads `FightManager::Timers`, the owner sets all values, so that every kind of fight can use this
/// class.
class CombatEnemyPanelEntry : public Screen
{
    SCREEN(CombatEnemyPanelEntry)
    WIDGET(body) ///< the whole panel, which slides in when a fight begins
    WIDGET(name)
    WIDGET(weakness)
    WIDGET(attackSpeed)
    WIDGET(healthBar)
    WIDGET(attackBar)
    WIDGET(icon)
    WIDGET(respawn) ///< the countdown to the respawn of a dead monster
    /// The monster's levels, one widget for each skill.
    WIDGET(rigour)
    WIDGET(strength)
    WIDGET(defence)
    WIDGET(health)
    WIDGET(archery)
    WIDGET(magic)
    WIDGET(loot)
    ROWS(DamageSplat, damageSplats) ///< each hit uses the first free marker

public:
    explicit CombatEnemyPanelEntry(Screen *parent);

    /// Shows the monster with full health.
    void Setup(const JobTask &task, AttackStyle npcAttackStyleWeakness);
    /// `AttackStyle::None` leaves the displayed weakness unchanged.
    void OverrideNpcWeakness(AttackStyle style);

    int Health() const { return currentHealth; }
    void SetHealth(int health);
    void ResetHealth() { SetHealth(Maximum()); }
    /// Shows the damage of a hit without changing the health.
    void ShowHit(int damage);

    void DoAttackAnimation();
    /// Stops the attack bar until the next `Setup`.
    void Freeze() { active = false; }
    /// With 0 seconds the monster does not respawn.
    void HandleDeath(double secondsUntilRespawn);
    void HandleRespawn();

    // Not called by the game.
    /// Shows a hit and subtracts its damage from the health.
    void ApplyDamageDirect(int damage);

private:
    int Maximum() const { return task ? task->EnemyHealth : 0; }
    void UpdateValues();
    void MoveBar();
    Routine<> Lunge();

    /// A copy, because the task of a clan boss exists only during its fight.
    std::optional<JobTask> task;
    AttackStyle weakStyle = {};
    int currentHealth = 0;
    bool active = false;
    double respawnsAt = 0; ///< 0 while the monster is alive
};
