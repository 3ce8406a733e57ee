#pragma once

#include <map>

#include "base/Event.h"
#include "data/Enums.h"

struct CombatTeamPlayer;
struct EnemyHitsPlayerMessage;
struct JobTask;

/// The player's protection against one of three attack types, for monsters that change their attack type. The
/// next attack type is known in advance. The server decides how much damage is prevented; this class only
/// tracks whether the protection was the right one.
///
/// The upgrade `upgrade_kronos_protection` selects the right protection automatically, on the client and on
/// the server.
class CombatProtectionLogic
{
public:
    /// Raised when the monster's next attack type or the player's protection may have changed.
    static inline Event<> OnChanged;
    /// Raised when a monster that changes its attack type has hit the player. True if the player had the
    /// right protection.
    static inline Event<bool> OnHitJudged;
    /// Raised when such a monster has hit any member of the group, with the attack type that was used.
    static inline Event<AttackType> OnAttackLanded;

    /// Resets the protection to the monster's normal attack type. Call it when a fight begins.
    void SetupCombat(const JobTask &task);
    void OnEnemyHitPlayer(const EnemyHitsPlayerMessage &hit, bool hitsPlayer);

    /// Changes the player's protection and notifies the server. Does nothing if it is already selected or the
    /// player is dead in a group fight.
    void OnAttackTypeSelected(AttackType type);
    static bool IsAutomatic();

    AttackType GetSelectedProtection() const { return protection; }
    /// The protection of another member of the group, as sent by the server.
    AttackType ProtectionOf(const CombatTeamPlayer &member) const;
    void SetProtectionOf(const CombatTeamPlayer &member, AttackType type) { otherMembers[&member] = type; }
    AttackType CurrentEnemyAttackType() const;
    AttackStyle CurrentEnemyAttackStyle() const { return nextStyle; }

private:
    void Protect(AttackType type);

    const JobTask *enemy = nullptr;
    AttackStyle nextStyle = {};
    AttackType protection = {};
    /// Only members who have changed their protection.
    std::map<const CombatTeamPlayer *, AttackType> otherMembers;
};
