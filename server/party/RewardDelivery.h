#pragma once

#include "engine/RoutineSlot.h"
#include "server/World.h"
#include "server/account/SignIn.h"

/// What a player has won and does not have yet: messages that the client may not have read, and items for
/// which the inventory had no room. Also tells players what else they must not miss.
class RewardDelivery
{
public:
    RewardDelivery(World &world, Players &players, GameServer &gameServer, SignIn &signIn);

    /// Sends a message. If the client does not read it, it is sent again after the next sign-in.
    void Notify(const Player &player, const AnyMessage auto &message)
    {
        gameServer.Notify(player, message);
        Keep(player, message);
    }
    /// The same for a message that has been sent already, or for a player who is away.
    void Keep(const Player &player, const AnyMessage auto &message) { KeepText(player, ToJson(message)); }
    void KeepText(const Player &player, const std::string &text);

    /// Puts items into the player's inventory. Returns false if they have to wait until there is room.
    bool Award(Player &player, int itemId, int amount);
    /// Lets items wait that the player has won while away.
    static void KeepItem(Player &player, int itemId, int amount);
    /// Empties the player's loot bag, and lets its items wait until there is room.
    static void KeepLoot(Player &player);

private:
    void Forget(const Player &player, const std::string &text);
    void Resend(const Player &player);
    Routine<> GiveWaitingItems();

    GameServer &gameServer;
    OrderedMap<std::string, std::vector<std::string>> &unread; ///< messages by player
    RoutineSlot giving;
    Subscriptions subscriptions;
};
