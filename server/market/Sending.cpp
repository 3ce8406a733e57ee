#include "server/market/Sending.h"

#include <algorithm>

#include "data/inventory/InventoryLimits.h"
#include "data/items/ItemUse.h"
#include "data/settings/SettingsDatabase.h"
#include "messages/MarketMessages.h"

namespace
{
using enum ErrorType;
bool MaySend(const Player &sender, int itemId, int amount)
{
    const auto *item = ItemDatabase::FindItem(itemId);
    return sender.IsVerified && item && amount > 0 && amount <= sender.GetItemAmount(itemId) &&
           (itemId == ItemDatabase::GOLD_ITEM_ID || !item->CanNotBeTraded) &&
           ItemUse::MayBeGivenAway(*item, sender.Created);
}

/// Checks whether the receiver's withdrawal box has space for the sent items. Items of one type from one
/// sender share an entry in the box. The amount in an entry and the number of entries are limited.
RequestError CheckBoxSpace(const ReceivedItems &box, const std::string &sender, int itemId, int amount)
{
    const auto &settings = SettingsDatabase::SharedSettings();
    if (const auto entry = box.Find({.Sender = sender, .ItemId = itemId}); !entry.empty())
        return entry[0].Amount > InventoryLimits::MaxStack() - amount
                   ? RequestError(ActionWouldPutPlayerAboveItemLimit)
                   : std::nullopt;
    if (std::ssize(box.Find({.Sender = sender})) >= settings.MaximumItemsInWithdrawalPerPlayer)
        return TooManyItemsSentToPlayer;
    if (std::ssize(box.Find()) >= settings.MaximumTotalItemsInWithdrawal)
        return PlayerHasTooManyItemsInRetrievalService;
    return std::nullopt;
}

RequestError Check(const Player &sender, const Player *receiver, const SendItemToPlayerMessage &sentItem)
{
    if (sender.GameMode == GameMode::Ironman)
        return IronmenCantDoThis;
    if (!MaySend(sender, sentItem.ItemId, sentItem.ItemAmount) || receiver == &sender)
        return GenericFailure;
    if (!receiver)
        return PlayerNotFound;
    if (receiver->GameMode == GameMode::Ironman)
        return CantSendItemToIronman;
    if (!receiver->IsVerified)
        return OtherPlayerNeedsToBeRegistered;
    if (receiver->MustChooseMode()) // the player may still become an ironman
        return PlayerCantReceiveItemsRightNow;
    if (receiver->Chat.HasBlocked(sender.Username))
        return OtherPlayerHasBlockedYou;
    return CheckBoxSpace(receiver->ReceivedItems, sender.Username, sentItem.ItemId, sentItem.ItemAmount);
}

RequestError Claim(Player &player, const ReceivedItems::Filter &choice)
{
    const auto stacks = player.ReceivedItems.Find(choice);
    if (stacks.empty())
        return GenericFailure;
    if (!player.CanAddItems(stacks, player))
        return InventoryTooFull;
    for (const auto &[itemId, amount] : player.ReceivedItems.Take(choice))
        player.AddItem(itemId, amount);
    return std::nullopt;
}

std::vector<ItemIdItemAmount> ListAll(const ReceivedItems &box)
{
    std::vector<ItemIdItemAmount> all;
    for (const auto &[sender, entries] : box.BySender)
        for (const auto &[itemId, amount] : entries)
            all.push_back({itemId, amount, sender});
    return all;
}

void SendResult(GameServer &gameServer, const GameServer::Session &session, RequestError error,
                const AnyMessage auto &message)
{
    if (error)
        gameServer.Send(session, ErrorMessage{.Error = *error});
    else
        gameServer.Send(session, message);
}

void AddBoxHandlers(GameServer &gameServer)
{
    gameServer.Handle<RequestWithdrawableItemsFromPlayersMessage>([&gameServer](auto &session, const auto &) {
        gameServer.Send(session, ReceiveWithdrawableItemsFromPlayersMessage{
                                     .Items = session.Player->ReceivedItems.BySender});
    });
    gameServer.Handle<ClaimItemFromWithdrawalBoxMessage>([&gameServer](auto &session, const auto &request) {
        const auto error = Claim(*session.Player, {.Sender = request.Sender, .ItemId = request.ItemId});
        SendResult(gameServer, session, error, ClaimedItemFromWithdrawalBoxMessage());
    });
    gameServer.Handle<ClaimAllItemsByPlayerFromWithdrawalBoxMessage>(
        [&gameServer](auto &session, const auto &request) {
            const auto error = Claim(*session.Player, {.Sender = request.Sender});
            SendResult(gameServer, session, error, ClaimedAllItemsByPlayerFromWithdrawalBoxMessage());
        });
    gameServer.Handle<ClaimAllItemsFromWithdrawalBoxMessage>([&gameServer](auto &session, const auto &) {
        const ClaimedAllItemsFromWithdrawalBoxMessage message{.Items =
                                                                  ListAll(session.Player->ReceivedItems)};
        SendResult(gameServer, session, Claim(*session.Player, {}), message);
    });
    gameServer.Handle<DiscardItemFromWithdrawalBoxMessage>([&gameServer](auto &session, const auto &request) {
        if (session.UnreadMessages.contains(SendItemToPlayerMessage::Type)) // the box may contain more by now
            return gameServer.Send(session, ErrorMessage{.Error = GenericFailure});
        const auto discarded =
            session.Player->ReceivedItems.Take({.Sender = request.Sender, .ItemId = request.ItemId});
        SendResult(gameServer, session, discarded.empty() ? RequestError(GenericFailure) : std::nullopt,
                   DiscardedItemFromWithdrawalBoxMessage{.ItemId = request.ItemId, .Sender = request.Sender});
    });
}
} // namespace

void AddSendingHandlers(GameServer &gameServer, Players &players, Bots &bots)
{
    gameServer.Handle<SendItemToPlayerMessage>([&](auto &session, auto sentItem) {
        auto &sender = *session.Player;
        auto *receiver = players.Find(sentItem.UserReceivingItem);
        if (const auto error = Check(sender, receiver, sentItem))
            return gameServer.Send(session, ErrorMessage{.Error = *error});
        sender.RemoveItem(sentItem.ItemId, sentItem.ItemAmount);
        receiver->ReceivedItems.Add(sentItem.ItemId, sentItem.ItemAmount, sender.Username);
        // Uses the exact names, because the receiver's client compares them with its own name.
        sentItem.UserSendingItem = sender.Username;
        sentItem.UserReceivingItem = receiver->Username;
        gameServer.Send(session, sentItem);
        gameServer.NotifyAndTrack(*receiver, sentItem);
    });
    AddBoxHandlers(gameServer);
    bots.OnMessage<SendItemToPlayerMessage>([](Bot &bot, const auto &sentItem) {
        if (sentItem.UserReceivingItem == bot.Player.Username)
            bot.Send(ClaimItemFromWithdrawalBoxMessage{.ItemId = sentItem.ItemId,
                                                       .Sender = *sentItem.UserSendingItem});
    });
}
