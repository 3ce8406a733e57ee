#pragma once

#include <map>

#include "base/Event.h"
#include "data/Enums.h"

struct CombatTeamPlayer;
struct EnemyHitsPlayerMessage;
struct JobTask;

/// The player's protection in fights against monsters that change their attack type. The player can protect
/// against one of three types, and sees the monster's next type in advance. The server calculates the damage.
///
/// The upgrade `upgrade_kronos_protection` selects the right protection automatically, on the client and on
/// the server.
class CombatProtectionLogic
{
public:
    /// Raised when the monster's next attack type or the player's protection has changed.
    static inline Event<> OnChanged;
    /// Raised when a monster that changes its attack type has hit the player. Passes whether the player had
    /// selected the right protection.
    static inline Event<bool> OnProtectionChecked;
    /// Raised when a monster that changes its attack type has hit any member of the group. Passes the attack
    /// type of this hit.
    static inline Event<AttackType> OnAttackLanded;

    /// Selects the protection against the monster's normal attack type. Call it when a fight begins.
    void SetupCombat(const JobTask &task);
    void OnEnemyHitPlayer(const EnemyHitsPlayerMessage &hit, bool hitsLocalPlayer);

    /// Selects a protection and notifies the server. Does nothing if it is already selected, or if the player
    /// is dead in a group fight.
    void OnAttackTypeSelected(AttackType type);
    static bool IsAutomatic();

    AttackType GetSelectedProtection() const { return protection; }
    /// The protection that another member of the group has selected.
    AttackType ProtectionOf(const CombatTeamPlayer &member) const;
    void SetProtectionOf(const CombatTeamPlayer &member, AttackType type)
    {
        protectionsOfOthers[&member] = type;
    }
    AttackType CurrentEnemyAttackType() const;
    AttackStyle CurrentEnemyAttackStyle() const { return nextEnemyStyle; }

private:
    void Protect(AttackType type);

    const JobTask *enemy = nullptr;
    AttackStyle nextEnemyStyle = {};
    AttackType protection = {};
    /// Contains only members who have changed their protection.
    std::map<const CombatTeamPlayer *, AttackType> protectionsOfOthers;
};
