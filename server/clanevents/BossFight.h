#pragma once

#include "data/clanevents/ClanBossDatabase.h"
#include "data/combat/WeightedItemLoot.h"
#include "messages/PayloadRecords.h"
#include "server/Player.h"

/// The state and the rules of a clan's fight against a boss. `ClanBosses` decides when the attacks happen,
/// and notifies the clients.
class BossFight
{
public:
    struct Fighter {
        ::Player *Player;
        std::uint8_t Id = 0;
        int Health = 0; ///< only in this fight; a player with 0 is revived when the others kill the boss
        int MaxHealth = 0;

        NetworkClanBossFightPlayer Describe() const;
    };
    using Damages = OrderedMap<std::uint8_t, std::uint8_t>;
    struct EnemyAttack {
        OrderedMap<std::uint8_t, DamageTakenAndCurrentHealth> Hits;
        std::vector<std::uint8_t> Killed;
    };

    const std::string ClanName;
    const ClanBossInfo &Info;
    const JobTask Boss;
    int EnemyHealth;

    BossFight(std::string clanName, const ClanBossInfo &info, GameMode mode, Random &random);

    const std::vector<Fighter> &Fighters() const { return fighters; }
    std::vector<Player *> Players() const;
    std::vector<NetworkClanBossFightPlayer> Describe() const;
    /// Returns `nullptr` if the player is not in this fight.
    Fighter *Find(const Player &player);
    /// Adds the player, who starts with full health.
    const Fighter &Join(Player &player);
    void Leave(const Player &player);
    bool IsLost() const;

    /// Lets all living players attack the boss once. They gain experience for it.
    Damages AttackBoss();
    EnemyAttack AttackPlayers();
    /// Rolls the loot of all living players. Then restores the full health of all players and of the boss.
    std::vector<ClanBossLoot> RollLootAndRestart(int lootRolls);

private:
    std::vector<Fighter *> GetLivingFighters();
    DamageTakenAndCurrentHealth Hit(Fighter &fighter);

    Random &random;
    WeightedItemLoot loot;
    std::vector<Fighter> fighters;
};
