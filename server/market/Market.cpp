#include "server/market/Market.h"

#include <algorithm>

#include "data/inventory/InventoryLimits.h"
#include "data/items/ItemUse.h"
#include "data/market/TradeRules.h"
#include "messages/MarketMessages.h"

using ItemDatabase::GOLD_ITEM_ID;

COMPLETE_RECORD(TradeSum, Hour, Items, Gold)
COMPLETE_RECORD(TradeStatistics, ByItem)
COMPLETE_RECORD(MarketTotals, LastOffer, Sums, Tax)

namespace
{
constexpr size_t MaxSavedTrades = 20;

std::int64_t GetTotalPrice(const MarketOfferNetwork &offer)
{
    return std::int64_t(offer.OriginalFullAmount) * offer.Price;
}

/// Returns what the player pays for the offer: gold to buy, items to sell.
ItemStack GetPayment(const PlayerOffer &offer)
{
    const auto &record = offer.Record;
    return offer.IsBuyOffer ? ItemStack{GOLD_ITEM_ID, int(GetTotalPrice(record))}
                            : ItemStack{record.ItemId, record.OriginalFullAmount};
}

/// Adds everything that the offer has yielded to the inventory. Returns false, without adding anything, if it
/// does not all fit.
bool CollectProceeds(Player &player, const PlayerOffer &offer)
{
    const auto proceeds = offer.GetUncollectedItems();
    const auto fits = [&](const ItemStack &stack) { return player.CanAddItem(stack.ItemId, stack.Amount); };
    if (!std::ranges::all_of(proceeds, fits))
        return false;
    for (const auto &[itemId, amount] : proceeds)
        player.AddItem(itemId, amount);
    return true;
}

void SaveTrade(Player &player, const PlayerOffer &offer)
{
    if (!offer.IsFinished() || offer.Record.TotalPurchasedItems == 0)
        return;
    auto &trades = player.Trades;
    trades.insert(trades.begin(), CreateTradeRecord(offer, player.Username));
    trades.resize(std::min(trades.size(), MaxSavedTrades));
}
} // namespace

Market::Market(World &world, Players &players, GameServer &gameServer)
    : players(players), gameServer(gameServer), totals(world.GetRecord<MarketTotals>("Market"))
{
    const auto create = [this](bool isBuyOffer) {
        return [this, isBuyOffer](auto &session, const auto &request) {
            Create(session, {isBuyOffer,
                             {.ItemId = request.ItemId,
                              .Price = request.Price,
                              .OriginalFullAmount = request.Amount,
                              .AmountLeft = request.Amount}});
        };
    };
    gameServer.Handle<CreateBuyOfferMessage>(create(true));
    gameServer.Handle<CreateSellOfferMessage>(create(false));
    gameServer.Handle<CancelBuyOfferMessage>(
        [this](auto &session, const auto &request) { Cancel(session, true, request); });
    gameServer.Handle<CancelSellOfferMessage>(
        [this](auto &session, const auto &request) { Cancel(session, false, request); });
    gameServer.Handle<ClaimPlayerMarketOrderItemsMessage>(
        [this](auto &session, const auto &request) { Claim(session, request); });
    gameServer.Handle<PlayerMarketCollectAllOffersMessage>(
        [this](auto &session, const auto &) { CollectAll(session); });
    gameServer.Handle<RequestPlayerMarketOrdersMessage>([this](auto &session, const auto &) {
        PlayerMarketOrdersMessage message;
        auto &offers = session.Player->Offers;
        for (const auto &slot : offers.Places)
            if (slot)
                (slot->IsBuyOffer ? message.BuyOffers : message.SellOffers).push_back(slot->Record);
        offers.SetOffers(message.BuyOffers, message.SellOffers); // the client puts them into the same slots
        this->gameServer.Send(session, message);
    });
}

std::vector<Market::OpenOffer> Market::Find(int itemId, bool buying)
{
    std::vector<OpenOffer> found;
    for (auto &player : players.All())
        for (auto &slot : player.Offers.Places)
            if (slot && slot->Record.ItemId == itemId && slot->IsBuyOffer == buying && !slot->IsFinished())
                found.push_back({&player, &*slot});
    std::ranges::sort(found, {}, [](const OpenOffer &openOffer) {
        const auto &[isBuyOffer, record] = *openOffer.Offer;
        return std::pair(isBuyOffer ? -record.Price : record.Price, record.Id);
    });
    return found;
}

std::optional<ErrorType> Market::Check(const Player &player, const PlayerOffer &offer) const
{
    if (player.GameMode == GameMode::Ironman)
        return ErrorType::IronmenCantDoThis;
    const auto &record = offer.Record;
    const auto *item = ItemDatabase::FindItem(record.ItemId);
    if (!player.IsVerified || !item || !TradeRules::IsTradeable(*item) || record.OriginalFullAmount < 1 ||
        record.Price < 1 || GetTotalPrice(record) > InventoryLimits::MaxStack() || player.Offers.IsFull())
        return ErrorType::GenericFailure;
    if (!offer.IsBuyOffer && !ItemUse::MayBeGivenAway(*item, player.Created))
        return ErrorType::GenericFailure;
    const auto payment = GetPayment(offer);
    return player.GetItemAmount(payment.ItemId) < payment.Amount ? std::optional(ErrorType::GenericFailure)
                                                                 : std::nullopt;
}

void Market::Create(const GameServer::Session &session, PlayerOffer offer)
{
    auto &player = *session.Player;
    if (const auto error = Check(player, offer))
        return gameServer.Send(session, ErrorMessage{.Error = *error});
    const auto payment = GetPayment(offer);
    player.RemoveItem(payment.ItemId, payment.Amount);
    const auto number = std::to_string(++totals.LastOffer);
    // The ID has leading zeros, so that sorting by ID also sorts by age.
    offer.Record.Id = std::string(12 - number.size(), '0') + number;
    player.Offers.Add(offer);
    if (offer.IsBuyOffer) {
        gameServer.Send(session, BuyOfferCreatedConfirmationMessage{.MarketOffer = offer.Record});
    } else {
        gameServer.Send(session, SellOfferCreatedConfirmationMessage{.MarketOffer = offer.Record});
        OnItemListed(player);
    }
    Match(player, *player.Offers.Find(offer.Record.Id));
}

void Market::Match(Player &player, PlayerOffer &offer)
{
    const bool isBuying = offer.IsBuyOffer;
    std::vector<std::tuple<Player *, int, int>> trades;
    for (const auto &[owner, openOffer] : Find(offer.Record.ItemId, !isBuying)) {
        const int gold = owner == &player ? 0 : Trade(offer, *openOffer);
        if (gold == 0)
            continue;
        trades.emplace_back(owner, gold, (isBuying ? *openOffer : offer).Record.AllGoldProcessedInTrade);
        gameServer.Notify(*owner, UpdatePlayerMarketOfferMessage{.Offer = openOffer->Record});
    }
    if (trades.empty())
        return;
    gameServer.Notify(player, UpdatePlayerMarketOfferMessage{.Offer = offer.Record});
    for (const auto &[other, gold, sellersTotal] : trades)
        OnTraded(isBuying ? player : *other, isBuying ? *other : player, gold, sellersTotal);
}

/// Trades at the price of the older offer. The buyer has paid in advance, and gets the difference back if
/// this price is lower. Trades fewer items if the seller would otherwise get more than the maximum amount of
/// gold.
int Market::Trade(PlayerOffer &newOffer, PlayerOffer &openOffer)
{
    auto &buyOffer = (newOffer.IsBuyOffer ? newOffer : openOffer).Record;
    auto &sellOffer = (newOffer.IsBuyOffer ? openOffer : newOffer).Record;
    const int price = openOffer.Record.Price;
    const int maxGold =
        InventoryLimits::MaxStack() - std::max(sellOffer.AllGoldProcessedInTrade, sellOffer.ReimbursedGold);
    const int amount = std::min({buyOffer.AmountLeft, sellOffer.AmountLeft, maxGold / price});
    if (buyOffer.Price < sellOffer.Price || amount < 1)
        return 0;

    const int gold = amount * price;
    const int goldAfterTax = int(TradeRules::GoldAfterTax(gold));
    for (auto *offer : {&buyOffer, &sellOffer}) {
        offer->AmountLeft -= amount;
        offer->TotalPurchasedItems += amount;
        offer->AllGoldProcessedInTrade += gold;
        if (offer->AmountLeft == 0)
            offer->Status = MarketOfferStatus::Completed;
    }
    buyOffer.ClaimableItems += amount;
    buyOffer.ReimbursedGold += amount * (buyOffer.Price - price);
    sellOffer.ReimbursedGold += goldAfterTax;
    totals.Tax += gold - goldAfterTax;
    totals.Sums.Add(buyOffer.ItemId, amount, gold);
    return gold;
}

void Market::Cancel(const GameServer::Session &session, bool isBuyOffer, const auto &request)
{
    auto *offer = session.Player->Offers.Find(request.DocumentId);
    if (!offer || offer->IsBuyOffer != isBuyOffer || offer->IsFinished())
        return gameServer.Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
    offer->Cancel();
    gameServer.Send(session, request);
}

void Market::Claim(const GameServer::Session &session, const ClaimPlayerMarketOrderItemsMessage &request)
{
    auto &player = *session.Player;
    const auto *offer = player.Offers.Find(request.DocumentId);
    if (!offer || offer->IsBuyOffer != request.IsBuyOffer)
        return gameServer.Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
    if (!CollectProceeds(player, *offer))
        return gameServer.Send(session, ErrorMessage{.Error = ErrorType::InventoryTooFull});
    SaveTrade(player, *offer);
    gameServer.Send(session, PlayerMarketOfferItemsClaimedMessage{.MarketOffer = offer->Record,
                                                                  .IsBuyOffer = offer->IsBuyOffer});
    player.Offers.MarkAsCollected(request.DocumentId);
}

void Market::CollectAll(const GameServer::Session &session)
{
    auto &player = *session.Player;
    player.Offers.CollectAll([&](const PlayerOffer &offer) {
        const bool isCollected = CollectProceeds(player, offer);
        if (isCollected)
            SaveTrade(player, offer);
        return isCollected;
    });
    gameServer.Send(session, PlayerMarketCollectAllOffersMessage());
}
