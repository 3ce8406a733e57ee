#pragma once

#include <variant>

#include "base/Random.h"
#include "data/raids/RaidVault.h"
#include "server/raids/RaidRunMember.h"

/// The rules of one battle in a raid: a party against several enemies at once. It neither waits nor sends
/// messages.
class RaidFight
{
public:
    struct PlayerHit {
        const RaidRunMember &Member;
        size_t Enemy = 0;
        int Damage = 0;
        int ArrowItemId = 0; ///< 0 if no arrow was used
    };
    struct Hit {
        const RaidRunMember &Victim;
        int Damage = 0;
        int FoodItemId = 0; ///< eaten after the hit; 0 for none
    };
    using EnemyHit = std::vector<Hit>;

    /// `party` and `vault` must exist longer than the battle. Members may leave the party during the battle.
    RaidFight(RaidRunParty &party, RaidVault &vault, std::vector<JobTask> enemies, Random &random);

    bool IsWon() const;
    bool IsLost() const;
    double MillisecondsToNextHit() const;
    /// Advances the battle to the next attack, and applies it.
    std::variant<PlayerHit, EnemyHit> NextHit();

private:
    struct Enemy {
        JobTask Task;
        int Health = 0;
        double Interval = 0;
        double NextAttack = 0;
    };

    PlayerHit AttackEnemy(RaidRunMember &member);
    EnemyHit AttackPlayers(Enemy &enemy);
    Hit HitMember(const Enemy &enemy, RaidRunMember &victim);
    void TakeArrow(RaidRunMember &archer);
    const Item *FindFood() const;
    /// Returns the member who attacks next, or `nullptr` if all members are dead.
    RaidRunMember *NextMember() const;
    Enemy *NextEnemy();

    RaidRunParty &party;
    RaidVault &vault;
    std::vector<Enemy> enemies;
    Random &random;
    double currentTime = 0;
};
