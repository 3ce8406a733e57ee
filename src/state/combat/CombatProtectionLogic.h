#pragma once

#include <map>

#include "base/Event.h"
#include "data/Enums.h"

struct CombatTeamPlayer;
struct EnemyHitsPlayerMessage;
struct JobTask;

/// Some monsters change the way in which they attack, and the player protects himself against one of the
/// three. He is told beforehand which comes next. Whether a hit was softened is the server's to decide: this
/// says whether it must have been.
///
/// With `upgrade_kronos_protection` the protection follows the monster by itself, and the server knows.
class CombatProtectionLogic
{
public:
    /// The next attack or the protection is another one.
    static inline Event<> OnChanged;
    /// A hit of such a monster has landed on the player; whether his protection was right.
    static inline Event<bool> OnHitJudged;
    /// It has landed on him or somebody else in his group. They all see what would have helped.
    static inline Event<AttackType> OnAttackLanded;

    /// In the lobby, and for a fight that is entered directly: protects against the monster's own style.
    void SetupCombat(const JobTask &task);
    void OnEnemyHitPlayer(const EnemyHitsPlayerMessage &hit, bool hitsPlayer);

    /// What the player asks for. Nothing happens for what protects him already, or while he lies dead among
    /// his group.
    void OnAttackTypeSelected(AttackType type);
    static bool IsAutomatic();

    AttackType GetSelectedProtection() const { return protection; }
    /// In a group, as the server tells it.
    AttackType ProtectionOf(const CombatTeamPlayer &member) const;
    void SetProtectionOf(const CombatTeamPlayer &member, AttackType type) { others[&member] = type; }
    AttackType CurrentEnemyAttackType() const;
    AttackStyle CurrentEnemyAttackStyle() const { return nextStyle; }

private:
    void Protect(AttackType type);

    const JobTask *enemy = nullptr;
    AttackStyle nextStyle = {};
    AttackType protection = {};
    std::map<const CombatTeamPlayer *, AttackType> others; ///< who have changed it
};
