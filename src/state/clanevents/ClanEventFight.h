#pragma once

#include <optional>
#include <utility>

#include "base/OrderedMap.h"
#include "data/items/ItemIdWithCost.h"
#include "state/SceneSingleton.h"
#include "state/clanevents/Minigame.h"

/// A player who has received loot in a clan event. Stays in the list after leaving the event.
struct ClanEventLootReceiver {
    std::string Username;
    int DamageDealt = 0;
    std::vector<ItemIdWithCost> Loot; ///< One entry per item, with the total amount.
};

/// The enemy in a clan event of the combat type, and its drops. `MinigameManager` stores the participants.
class ClanEventFight : public SceneSingleton<ClanEventFight>
{
public:
    /// Raised when the enemy has dropped loot.
    static inline Event<> OnDrop;

    ClanEventFight();

    int EnemyHealth() const { return enemyHealth; }
    int EnemyMaxHealth() const { return enemyMaxHealth; }
    const std::vector<ClanEventLootReceiver> &Winners() const { return winners; }

    /// Sets the enemy to full health. Called when the event starts and when a player joins, because the
    /// maximum depends on the number of players.
    void ResetEnemy();

private:
    void OnDamage(const OrderedMap<std::uint8_t, int> &damages);
    static void GainExperienceFromHit(ClanEventType type, ClanEventParticipant &participant, int damage);
    void OnLoot(const OrderedMap<std::string, ItemIdWithCost> &loot);
    void StoreLoot(const std::string &username, const ItemIdWithCost &receivedLoot);

    std::vector<ClanEventLootReceiver> winners;
    int enemyHealth = 0;
    int enemyMaxHealth = 0;
    /// The event and the player's last state in it, after the player has left. The server continues to attack
    /// for the player until it has processed that, and the experience still counts.
    std::optional<std::pair<ClanEventType, ClanEventParticipant>> playerWhoLeft;
};
