#pragma once

#include <variant>

#include "base/Random.h"
#include "data/raids/RaidVault.h"
#include "server/raids/RaidRunMember.h"

/// The rules of one battle of a raid: a party against several enemies at once. It waits for nothing and tells
/// nobody.
class RaidFight
{
public:
    struct PlayerHit {
        const RaidRunMember &Member;
        size_t Enemy = 0;
        int Damage = 0;
        int ArrowItemId = 0; ///< 0 for none
    };
    struct Hit {
        const RaidRunMember &Victim;
        int Damage = 0;
        int FoodItemId = 0; ///< eaten afterwards; 0 for none
    };
    using EnemyHit = std::vector<Hit>;

    /// Party and vault must live as long; members may leave meanwhile.
    RaidFight(RaidRunParty &party, RaidVault &vault, std::vector<JobTask> enemies, Random &random);

    bool IsWon() const;
    bool IsLost() const;
    double MillisecondsToNextHit() const;
    /// Goes on to it.
    std::variant<PlayerHit, EnemyHit> NextHit();

private:
    struct Enemy {
        JobTask Task;
        int Health = 0;
        double Interval = 0;
        double NextAttack = 0;
    };

    PlayerHit Strike(RaidRunMember &member);
    EnemyHit StrikeBack(Enemy &enemy);
    Hit HitMember(const Enemy &enemy, RaidRunMember &victim);
    void TakeArrow(RaidRunMember &archer);
    const Item *FindFood() const;
    /// Null when nobody is left who could strike.
    RaidRunMember *NextMember() const;
    Enemy *NextEnemy();

    RaidRunParty &party;
    RaidVault &vault;
    std::vector<Enemy> enemies;
    Random &random;
    double now = 0;
};
