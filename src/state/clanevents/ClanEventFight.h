#pragma once

#include <optional>
#include <utility>

#include "base/OrderedMap.h"
#include "data/items/ItemIdWithCost.h"
#include "state/SceneSingleton.h"
#include "state/clanevents/Minigame.h"

/// Somebody who has won something in a fight for loot. He is still one when he has gone.
struct ClanEventWinner {
    std::string Username;
    int DamageDealt = 0;
    std::vector<ItemIdWithCost> Loot; ///< one entry for each item
};

/// The enemy of a clan event that is a fight, and what it drops. The `MinigameManager` knows who strikes it.
class ClanEventFight : public SceneSingleton<ClanEventFight>
{
public:
    /// The enemy dropped something.
    static inline Event<> OnDrop;

    ClanEventFight();

    int EnemyHealth() const { return enemyHealth; }
    int EnemyMaxHealth() const { return enemyMaxHealth; }
    const std::vector<ClanEventWinner> &Winners() const { return winners; }

    /// Whoever comes brings it back to full health.
    void ResetEnemy();

private:
    void OnDamage(const OrderedMap<std::uint8_t, int> &damages);
    static void LearnFromHit(ClanEventType type, ClanEventParticipant &participant, int damage);
    void OnLoot(const OrderedMap<std::string, ItemIdWithCost> &loot);
    void NoteLoot(const std::string &username, const ItemIdWithCost &won);

    std::vector<ClanEventWinner> winners;
    int enemyHealth = 0;
    int enemyMaxHealth = 0;
    /// The player, once he has left: the server strikes for him until it has read that.
    std::optional<std::pair<ClanEventType, ClanEventParticipant>> leaver;
};
