#pragma once

#include "screens/combat/DamageSplat.h"
#include "screens/inventory/RemotePlayerEquipmentSlot.h"
#include "ui/Rows.h"

/// A player in a fight: his card and what he wears. It draws what it is told and knows no fight, so that
/// every kind of fight can show its players; whose panel it is says who derives from it.
class CombatPlayerPanelEntry : public Screen
{
    SCREEN(CombatPlayerPanelEntry)
    WIDGET(body) ///< as it comes in and lunges, with what the page puts on it
    WIDGET(name)
    WIDGET(healthBar)
    WIDGET(attackBar)
    WIDGET(protection) ///< what he protects himself against
    WIDGET(fallen)     ///< he lies dead
    WIDGET(lifesteal)  ///< shows for a moment that a worn item has healed him
    ROWS(RemotePlayerEquipmentSlot, equipment)
    CHILD(DamageSplat, damageSplat)

public:
    RemotePlayerEquipmentSlot &UISlot(EquipmentSlot slot);

    /// He has struck.
    void DoAttackAnimation();
    void SetupProtection(AttackType type);
    /// The protection against the last hit was right, or not.
    void JudgeProtection(bool right);
    void PlayItemEffects();

protected:
    explicit CombatPlayerPanelEntry(Screen *parent);

    void ShowHealth(int current, int maximum);
    /// How much of the time to his next attack has passed; nothing while he does not attack.
    void ShowAttack(std::optional<double> seconds, double interval);

private:
    Routine<> Lunge();
    Routine<> FlashProtection();
    Routine<> ShowLifesteal();

    RoutineSlot lunge;
    RoutineSlot judgement;
    RoutineSlot itemEffect;
};
