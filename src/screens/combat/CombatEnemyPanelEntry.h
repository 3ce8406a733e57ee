#pragma once

#include "data/skilling/JobTask.h"
#include "screens/combat/DamageSplat.h"
#include "ui/Rows.h"

/// A monster in a lobby or in a fight, with its health, levels and attack bar. The page that contains this
/// panel sets the values, so that every type of fight can use it. Only the attack bar updates itself.
class CombatEnemyPanelEntry : public ViewModel
{
    VIEW_MODEL(CombatEnemyPanelEntry)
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
    ROWS(DamageSplat, damageSplats) ///< the damage of the latest hits

public:
    explicit CombatEnemyPanelEntry(ViewModel *parent);

    /// Shows the monster with full health.
    void Setup(const JobTask &monster, AttackStyle npcAttackStyleWeakness);
    /// Shows another weakness. `AttackStyle::None` changes nothing.
    void OverrideNpcWeakness(AttackStyle style);

    int Health() const { return currentHealth; }
    void SetHealth(int health);
    void ResetHealth() { SetHealth(MaxHealth()); }
    /// Shows the damage of a hit without changing the health.
    void ShowHit(int damage);

    void DoAttackAnimation();
    /// Stops the attack bar until the next `Setup`.
    void Freeze() { active = false; }
    /// Shows the monster as dead, with a countdown to its respawn. With 0 seconds, it does not respawn.
    void HandleDeath(double secondsUntilRespawn);
    void HandleRespawn();

    /// Shows a hit and subtracts its damage from the health. Currently unused.
    void ApplyDamageDirect(int damage);

private:
    int MaxHealth() const { return monster ? monster->EnemyHealth : 0; }
    void UpdateValues();
    void MoveBar();
    Routine<> Lunge();

    /// A copy, because the data of a clan boss exists only during its fight.
    std::optional<JobTask> monster;
    AttackStyle weakStyle = {};
    int currentHealth = 0;
    bool active = false;
    double respawnsAt = 0; ///< a time of the frame clock, or 0 while the monster is alive
};
