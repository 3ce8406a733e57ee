#pragma once

#include <map>

#include "data/combat/CombatCalc.h"
#include "data/combat/WeightedItemLoot.h"
#include "data/skilling/JobTask.h"
#include "messages/PayloadRecords.h"
#include "server/Player.h"

/// A fighter's attack on the monster, with all that it brought him.
struct PlayerHit {
    size_t Fighter = 0; ///< his place in the fight
    size_t Winner = 0;  ///< of the loot, likewise
    int Damage = 0;
    int EnemyHealth = 0;
    double MillisecondsFought = 0; ///< since the monster appeared
    bool UsesAmmunition = false;
    std::vector<ItemSpecialEffectTriggerNetwork> Effects;
    std::optional<ItemChange> Loot; ///< of a kill, like the next; neither is the winner's yet
    std::optional<ItemChange> ExtraLoot;
    int RespawnTimeMS = 0;

    bool Kills() const { return EnemyHealth <= 0; }
    /// The monster had not been hurt before.
    bool KillsAtOnce(const JobTask &monster) const { return Kills() && Damage >= monster.EnemyHealth; }
};

/// What the monster's attack does to one fighter.
struct EnemyHit {
    size_t Fighter = 0;
    int Damage = 0;
    int FoodItemId = 0;         ///< eaten afterwards; 0 for none
    int Health = 0;             ///< after the meal
    AttackStyle NextStyle = {}; ///< of the monster's next attack or, before the last of several, of this one

    bool Kills() const { return Health <= 0; }
};

/// On one or several fighters at once, each of them once.
using EnemyAttack = std::vector<EnemyHit>;

/// The rules of a fight of any number of players against one monster after the other: who strikes when, whom
/// he hits, what he learns, eats and wins. It waits for nothing and tells nobody, so that a fight of hours
/// can be made up for at once.
class Fight
{
public:
    struct Fighter {
        ::Player *Player;
        float ExperienceMultiplier = 1;
        bool IsDead = false; ///< until the others have killed the boss
        AttackType Protection = {};
        int WantedFood = 0; ///< until his next meal
        double NextAttack = 0;
        std::optional<AttackOdds> Odds;
        std::map<AttackStyle, AttackOdds> EnemyOdds; ///< against him
    };

    /// All luck comes from that random.
    Fight(const JobTask &monster, AttackStyle weakness, Random &random);

    void Join(Player &player);
    /// Those who came after him move up by one place.
    void Leave(const Player &player);
    /// Null for one who does not fight here.
    Fighter *Find(const Player &player);
    std::vector<Fighter> &Fighters() { return fighters; }
    const std::vector<Fighter> &Fighters() const { return fighters; }
    /// An ordinary monster wins with the first death, a boss with the last. There are no more blows then.
    bool IsLost() const;

    const JobTask &Monster() const { return monster; }
    AttackStyle Weakness() const { return weakness; }
    /// Since the fight began.
    double Milliseconds() const { return now; }
    double MillisecondsToNextHit() const;
    /// Goes on to it.
    std::variant<PlayerHit, EnemyAttack> NextHit();
    /// To be called when somebody may have changed what he wears, knows or has drunk.
    void UpdateOdds();

private:
    PlayerHit Strike(size_t place);
    EnemyAttack StrikeBack();
    EnemyHit Hit(size_t place);
    void Kill(PlayerHit &blow);
    void EndTutorialFight(Player &player);
    void Reward(Fighter &fighter) const;
    void Appear(double time);
    std::vector<size_t> DrawLiving(int count);
    std::optional<ItemChange> RollLoot(const Player &player);

    const JobTask &monster;
    const AttackStyle weakness;
    Random &random;
    const std::vector<AttackStyle> styles; ///< of which it draws its next
    WeightedItemLoot loot;
    std::vector<Fighter> fighters;
    double now = 0;
    double appearance = 0;
    double nextEnemyAttack = 0;
    int enemyHealth = 0;
    AttackStyle enemyStyle = {};
};
