#pragma once

#include <map>

#include "data/combat/CombatCalc.h"
#include "data/combat/WeightedItemLoot.h"
#include "data/skilling/JobTask.h"
#include "messages/PayloadRecords.h"
#include "server/Player.h"

/// A fighter's attack on the monster, with all that it brought him.
struct PlayerBlow {
    size_t Fighter = 0; ///< his place in the fight
    int Damage = 0;
    int EnemyHealth = 0;
    bool UsesAmmunition = false;
    std::vector<ItemSpecialEffectTriggerNetwork> Effects;
    std::optional<ItemChange> Loot; ///< of a kill, like the next; neither is his yet
    std::optional<ItemChange> ExtraLoot;
    int RespawnTimeMS = 0;

    bool Kills() const { return EnemyHealth <= 0; }
    /// The monster had not been hurt before.
    bool KillsAtOnce(const JobTask &monster) const { return Kills() && Damage >= monster.EnemyHealth; }
};

/// The monster's attack on a fighter.
struct EnemyBlow {
    size_t Fighter = 0;
    int Damage = 0;
    int FoodItemId = 0; ///< eaten afterwards; 0 for none
    int Health = 0;     ///< after the meal
    AttackStyle NextStyle = {};

    bool Kills() const { return Health <= 0; }
};

/// The rules of a fight against one monster after the other: who strikes when, whom he hits, what he learns,
/// eats and wins. It waits for nothing and tells nobody, so that a fight of hours can be made up for at once.
class Fight
{
public:
    struct Fighter {
        ::Player *Player;
        AttackType Protection = {};
        int WantedFood = 0; ///< until his next meal
        double NextAttack = 0;
        std::optional<AttackOdds> Odds;
        std::map<AttackStyle, AttackOdds> EnemyOdds; ///< against him
    };

    /// All luck comes from that random.
    Fight(const JobTask &monster, AttackStyle weakness, Random &random);

    void Join(Player &player);
    /// Null for one who does not fight here.
    Fighter *Find(const Player &player);
    const std::vector<Fighter> &Fighters() const { return fighters; }

    const JobTask &Monster() const { return monster; }
    /// Since the fight began.
    double Milliseconds() const { return now; }
    double MillisecondsToNextBlow() const;
    /// Goes on to it.
    std::variant<PlayerBlow, EnemyBlow> NextBlow();
    /// To be called when somebody may have changed what he wears, knows or has drunk.
    void ReadOddsAnew();

private:
    PlayerBlow Strike(size_t place);
    EnemyBlow StrikeBack(size_t place);
    void Kill(PlayerBlow &blow, Player &player);
    void Appear(double time);
    std::optional<ItemChange> DrawLoot(const Player &player);

    const JobTask &monster;
    const AttackStyle weakness;
    Random &random;
    const std::vector<AttackStyle> styles; ///< of which it draws its next
    WeightedItemLoot loot;
    std::vector<Fighter> fighters;
    double now = 0;
    double nextEnemyAttack = 0;
    int enemyHealth = 0;
    AttackStyle enemyStyle = {};
};
