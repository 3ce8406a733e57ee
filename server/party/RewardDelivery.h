#pragma once

#include "engine/SingleRoutine.h"
#include "server/GameServer.h"

class RaidLobbies;

/// Keeps rewards that do not fit into a player's inventory, and delivers them when there are free slots, but
/// not during a fight, clan event or raid.
class RewardDelivery
{
public:
    RewardDelivery(GameServer &gameServer, RaidLobbies &lobbies);

    /// Adds items to the player's inventory. Returns false if they do not fit, and delivers them later.
    static bool Award(Player &player, int itemId, int amount);
    /// Saves items that do not fit into the inventory, and delivers them later.
    static void DeliverItemLater(Player &player, int itemId, int amount);
    /// Empties the player's loot bag. Saves the items, and delivers them later.
    static void DeliverLootLater(Player &player);

private:
    Routine<> DeliverWaitingItems();

    GameServer &gameServer;
    RaidLobbies &lobbies;
    SingleRoutine deliveries;
    Subscription subscription;
};
