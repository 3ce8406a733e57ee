#include "server/party/RewardDelivery.h"

#include "base/MapValues.h"
#include "engine/Clock.h"
#include "messages/ClanEventMessages.h"
#include "server/raids/RaidLobbies.h"

RewardDelivery::RewardDelivery(GameServer &gameServer, RaidLobbies &lobbies)
    : gameServer(gameServer), lobbies(lobbies)
{
    // Tries to deliver waiting items after each request and each reward, because inventories may have free
    // slots again.
    subscription = gameServer.OnChangeToSave.Subscribe([this] { deliveries.Start(DeliverWaitingItems()); });
}

bool RewardDelivery::Award(Player &player, int itemId, int amount)
{
    const bool fits = player.AddItem(itemId, amount);
    if (!fits)
        DeliverItemLater(player, itemId, amount);
    return fits;
}

void RewardDelivery::DeliverItemLater(Player &player, int itemId, int amount)
{
    FindOrAdd(player.WaitingItems, itemId) += amount;
}

void RewardDelivery::DeliverLootLater(Player &player)
{
    for (const auto &[itemId, amount] : player.Loot.Stacks())
        DeliverItemLater(player, itemId, int(amount));
    player.Loot.Clear();
}

/// Gives all players the items that did not fit into their inventories before. Skips players in a fight,
/// clan event or raid, because they need the free slots for its loot.
Routine<> RewardDelivery::DeliverWaitingItems()
{
    co_await Clock::EndOfFrame();
    for (auto *player : gameServer.SignedIn()) {
        const bool hasLootToCollect = player->EndedFight && !player->Loot.IsEmpty();
        if (lobbies.IsInNonTaskActivity(*player) || hasLootToCollect)
            continue;
        OrderedMap<int, int> delivered, remaining;
        for (const auto &[itemId, amount] : player->WaitingItems)
            (player->AddItem(itemId, amount) ? delivered : remaining).Add(itemId, amount);
        player->WaitingItems = remaining;
        if (!delivered.IsEmpty())
            gameServer.Notify(*player, CollectAllMinigameRewardItemsMessage{.ClaimedItems = delivered});
    }
}
