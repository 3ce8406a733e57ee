#pragma once

#include "data/clanevents/ClanBossDatabase.h"
#include "data/combat/WeightedItemLoot.h"
#include "messages/PayloadRecords.h"
#include "server/Player.h"

/// A clan's fight against one of its bosses: how the sides strike, eat and fall, and what a dead boss leaves.
/// It waits for nothing and tells nobody.
class BossFight
{
public:
    struct Fighter {
        ::Player *Player;
        std::uint8_t Id = 0;
        int Health = 0; ///< apart from his health outside, and 0 until the others have killed the boss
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
    /// Null for somebody else.
    Fighter *Find(const Player &player);
    /// In full health.
    const Fighter &Join(Player &player);
    void Leave(const Player &player);
    bool IsLost() const;

    /// All who live strike once, and learn from it.
    Damages Strike();
    EnemyAttack StrikeBack();
    /// For each who lives, and given to him as far as he has room. The fallen rise, and the boss is there
    /// anew.
    std::vector<ClanBossLoot> Win(int lootRolls);

private:
    std::vector<Fighter *> Living();
    DamageTakenAndCurrentHealth Hit(Fighter &fighter);
    void Loot(Player &player, int rolls, std::vector<ClanBossLoot> &won);

    Random &random;
    WeightedItemLoot loot;
    std::vector<Fighter> fighters;
};
