#include "server/party/RewardDelivery.h"

#include <algorithm>

#include "base/MapValues.h"
#include "engine/Clock.h"
#include "messages/ClanEventMessages.h"

RewardDelivery::RewardDelivery(World &world, Players &players, GameServer &gameServer, SignIn &signIn)
    : gameServer(gameServer),
      unreadMessages(world.GetRecord<OrderedMap<std::string, std::vector<std::string>>>("Victories"))
{
    subscriptions.Subscribe(players.OnRenamed,
                            [this](const std::string &oldName, const std::string &newName) {
                                MoveToName(unreadMessages, oldName, newName);
                            });
    subscriptions.Subscribe(signIn.OnSignedIn, std::bind_front(&RewardDelivery::Resend, this));
    // Tries to deliver waiting items after each request and each reward, because inventories may have free
    // slots again.
    subscriptions.Subscribe(gameServer.OnChangeToSave, [this] { deliveries.Start(DeliverWaitingItems()); });
}

void RewardDelivery::KeepTextUntilRead(const Player &player, const std::string &text)
{
    FindOrAdd(unreadMessages, player.Username).push_back(text);
    gameServer.WhenDelivered(player, [this, &player, text] { RemoveReadMessage(player, text); });
}

void RewardDelivery::RemoveReadMessage(const Player &player, const std::string &text)
{
    auto *texts = unreadMessages.Find(player.Username);
    if (!texts)
        return;
    if (const auto found = std::ranges::find(*texts, text); found != texts->end())
        texts->erase(found);
    if (texts->empty())
        unreadMessages.Remove(player.Username);
}

void RewardDelivery::Resend(const Player &player)
{
    const auto texts = ValueOr(unreadMessages, player.Username);
    unreadMessages.Remove(player.Username);
    for (const auto &text : texts) {
        gameServer.SendText(*gameServer.Find(player), text);
        KeepTextUntilRead(player, text);
    }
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
/// because they need the free slots for its loot.
Routine<> RewardDelivery::DeliverWaitingItems()
{
    co_await Clock::EndOfFrame();
    for (auto *player : gameServer.SignedIn()) {
        const bool hasLootToCollect = player->EndedFight && !player->Loot.IsEmpty();
        if (player->Fight || hasLootToCollect)
            continue;
        OrderedMap<int, int> delivered, remaining;
        for (const auto &[itemId, amount] : player->WaitingItems)
            (player->AddItem(itemId, amount) ? delivered : remaining).Add(itemId, amount);
        player->WaitingItems = remaining;
        if (delivered.IsEmpty())
            continue;
        gameServer.Notify(*player, CollectAllMinigameRewardItemsMessage{.ClaimedItems = delivered});
        // Saves a message for the next sign-in, in case the client disconnects before it has read the one
        // just sent. It only shows the items, which are in the inventory by then.
        KeepUntilRead(*player, MinigameEndedMessage{.ItemRewards = delivered, .ItemsAlreadyClaimed = true});
    }
}
