#pragma once

#include <map>

#include "data/combat/CombatCalc.h"
#include "data/combat/WeightedItemLoot.h"
#include "data/skilling/JobTask.h"
#include "messages/PayloadRecords.h"
#include "server/Player.h"

/// A player's attack on the monster, with all its results.
struct PlayerHit {
    size_t FighterIndex = 0;      ///< index of the attacker
    size_t LootReceiverIndex = 0; ///< index of the player who gets the loot
    int Damage = 0;
    int EnemyHealth = 0;
    double MillisecondsFought = 0; ///< since the monster appeared
    bool UsesAmmunition = false;
    std::vector<ItemSpecialEffectTriggerNetwork> Effects;
    /// Dropped by the monster if the hit has killed it. Not added to the player's items yet.
    std::optional<ItemChange> Loot;
    std::optional<ItemChange> ExtraLoot;
    int RespawnTimeMS = 0;

    bool Kills() const { return EnemyHealth <= 0; }
    /// Returns whether this single hit has killed a monster with full health.
    bool KillsAtOnce(const JobTask &monster) const { return Kills() && Damage >= monster.EnemyHealth; }
};

/// The result of the monster's attack for one fighter.
struct EnemyHit {
    size_t FighterIndex = 0;
    int Damage = 0;
    int FoodItemId = 0; ///< eaten because of the hit; 0 for none
    int Health = 0;     ///< the fighter's health after the hit and the food
    /// The monster's attack style after this hit. It only changes with the last hit of an attack, because one
    /// attack can hit several players.
    AttackStyle NextStyle = {};

    bool Kills() const { return Health <= 0; }
};

/// The hits of one attack, each on a different fighter.
using EnemyAttack = std::vector<EnemyHit>;

/// The rules of a fight between any number of players and one monster after another: who attacks when, and
/// the resulting damage, experience, food and loot. It neither waits nor sends messages, so that hours of
/// offline progress can be calculated immediately.
class Fight
{
public:
    struct Fighter {
        ::Player *Player;
        float ExperienceMultiplier = 1;
        bool IsDead = false; ///< revived when the others have killed the boss
        AttackType Protection = {};
        int ChosenFood = 0; ///< item ID of the food that the player has chosen to eat next; 0 for none
        double NextAttack = 0;
        std::optional<AttackOdds> Odds;
        std::map<AttackStyle, AttackOdds> EnemyOdds; ///< odds of the monster's attacks on this fighter
    };

    /// `random` is used for all rolls.
    Fight(const JobTask &monster, AttackStyle weakness, Random &random);

    void Join(Player &player);
    /// Removes the player. The index of every fighter who joined later decreases by one.
    void Leave(const Player &player);
    /// Returns `nullptr` if the player is not in this fight.
    Fighter *Find(const Player &player);
    std::vector<Fighter> &Fighters() { return fighters; }
    const std::vector<Fighter> &Fighters() const { return fighters; }
    /// Returns whether the players have lost: against an ordinary monster when one player is dead, against a
    /// boss when all are. No more attacks follow.
    bool IsLost() const;

    const JobTask &Monster() const { return monster; }
    AttackStyle Weakness() const { return weakness; }
    /// Time since the fight began.
    double ElapsedMilliseconds() const { return currentTime; }
    double MillisecondsToNextHit() const;
    /// Returns whether the last monster is dead, and neither side has attacked since.
    bool IsBetweenMonsters() const { return spawnTime > currentTime; }
    /// Advances the fight to the next attack, and applies that attack.
    std::variant<PlayerHit, EnemyAttack> NextHit();
    /// Call this when a fighter's equipment, levels or potions may have changed.
    void UpdateOdds();

private:
    PlayerHit AttackMonster(size_t index);
    EnemyAttack AttackPlayers();
    EnemyHit Hit(size_t index);
    void Kill(PlayerHit &hit);
    void DropTutorialLoot(Player &player);
    void Reward(Fighter &fighter) const;
    void SpawnMonster(double time);
    std::vector<size_t> RollLivingFighters(int count);
    std::optional<ItemChange> RollLoot(const Player &player);

    const JobTask &monster;
    const AttackStyle weakness;
    Random &random;
    const std::vector<AttackStyle> styles; ///< from which the monster's next attack style is rolled
    WeightedItemLoot loot;
    std::vector<Fighter> fighters;
    double currentTime = 0;
    double spawnTime = 0;
    double nextEnemyAttack = 0;
    int enemyHealth = 0;
    AttackStyle enemyStyle = {};
};
