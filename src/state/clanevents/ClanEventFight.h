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
    std::vector<ItemIdWithCost> Loot; ///< The id and the total amount of each item.
};

/// The enemy in a clan event that is a fight, and the loot that it has dropped. `MinigameManager` stores the
/// participants.
class ClanEventFight : public SceneSingleton<ClanEventFight>
{
public:
    /// Raised when the enemy has dropped loot.
    static inline Event<> OnDrop;

    ClanEventFight();

    int EnemyHealth() const { return enemyHealth; }
    int EnemyMaxHealth() const { return enemyMaxHealth; }
    const std::vector<ClanEventLootReceiver> &LootReceivers() const { return lootReceivers; }

    /// Sets the enemy to full health. The maximum depends on the number of players, so call it when the event
    /// starts and when a player joins.
    void ResetEnemy();

private:
    void OnDamage(const OrderedMap<std::uint8_t, int> &damages);
    static void GainExperienceFromHit(ClanEventType type, ClanEventParticipant &participant, int damage);
    void OnLoot(const OrderedMap<std::string, ItemIdWithCost> &loot);
    void StoreLoot(const std::string &username, const ItemIdWithCost &receivedLoot);

    std::vector<ClanEventLootReceiver> lootReceivers;
    int enemyHealth = 0;
    int enemyMaxHealth = 0;
    /// The event that the player has just left, and the player's last state in it. Until the server has
    /// processed the request to leave, the player still attacks and gains experience.
    std::optional<std::pair<ClanEventType, ClanEventParticipant>> playerWhoLeft;
};
