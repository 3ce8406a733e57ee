#pragma once

#include "engine/RoutineSlot.h"
#include "server/World.h"
#include "server/account/SignIn.h"

/// Makes sure that players get their rewards. Sends the message about a reward again at the next sign-in if
/// the client has not read it, and keeps items that do not fit into the inventory. Also sends other messages
/// that a player must not miss.
class RewardDelivery
{
public:
    RewardDelivery(World &world, Players &players, GameServer &gameServer, SignIn &signIn);

    /// Sends a message. If the client does not read it, it is sent again after the next sign-in.
    void Notify(const Player &player, const AnyMessage auto &message)
    {
        gameServer.Notify(player, message);
        KeepUntilRead(player, message);
    }
    /// Saves a message that was already sent, or that is meant for an offline player. If the client does not
    /// read it, it is sent again after the next sign-in.
    void KeepUntilRead(const Player &player, const AnyMessage auto &message)
    {
        KeepTextUntilRead(player, ToJson(message));
    }
    void KeepTextUntilRead(const Player &player, const std::string &text);

    /// Adds items to the player's inventory. Returns false if they do not fit, and delivers them later.
    bool Award(Player &player, int itemId, int amount);
    /// Saves items that do not fit into the inventory, and delivers them when there is a free slot.
    static void DeliverItemLater(Player &player, int itemId, int amount);
    /// Empties the player's loot bag. Saves the items, and delivers them when there are free slots.
    static void DeliverLootLater(Player &player);

private:
    void RemoveReadMessage(const Player &player, const std::string &text);
    void Resend(const Player &player);
    Routine<> DeliverWaitingItems();

    GameServer &gameServer;
    OrderedMap<std::string, std::vector<std::string>> &unreadMessages; ///< by player name
    RoutineSlot deliveries;
    Subscriptions subscriptions;
};
