#pragma once

#include "screens/combat/DamageSplat.h"
#include "screens/inventory/RemotePlayerEquipmentSlot.h"
#include "ui/Rows.h"

/// The panel of a player in a fight, with health, attack bar and equipment. Derived classes set the values,
/// so that every kind of fight can use this class.
class CombatPlayerPanelEntry : public ViewModel
{
    VIEW_MODEL(CombatPlayerPanelEntry)
    WIDGET(body) ///< the whole panel, which is moved by the slide-in and attack animations
    WIDGET(name)
    WIDGET(healthBar)
    WIDGET(attackBar)
    WIDGET(protection) ///< the attack type against which the player is protected
    WIDGET(dead)       ///< visible while the player is dead
    WIDGET(lifesteal)  ///< flashes when an equipped item has healed the player
    ROWS(RemotePlayerEquipmentSlot, equipment)
    CHILD(DamageSplat, damageSplat)

public:
    /// Moves the panel briefly towards the monster.
    void DoAttackAnimation();
    void SetupProtection(AttackType type);
    /// Shows whether the player was protected against the last hit.
    void ShowProtectionResult(bool wasProtected);
    void PlayItemEffects();

protected:
    explicit CombatPlayerPanelEntry(ViewModel *parent);

    void ShowHealth(int current, int maximum);
    /// Shows the progress towards the player's next attack. Without a time, the bar is empty.
    void ShowAttack(std::optional<double> secondsSinceAttack, double interval);

private:
    Routine<> Lunge();
    Routine<> FlashProtection();
    Routine<> ShowLifesteal();

    SingleRoutine lunge;
    SingleRoutine protectionAnimation;
    SingleRoutine itemEffect;
};
