#include "state/market/PlayerMarket.h"

#include <algorithm>

#include "base/Log.h"
#include "base/Record.h"
#include "messages/MarketMessages.h"
#include "session/NetworkClient.h"
#include "state/account/GuestModeManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

using ItemDatabase::FindItem;

namespace
{
constexpr double TradeToastSeconds = 15;

/// Whether to notify the player of a trade. `offer` is the player's market offer after the trade. True if the
/// offer is complete or if at least 5 % of it was traded at once.
bool ShouldNotify(int amountLeftBefore, const MarketOfferNetwork &offer)
{
    const auto traded = float(std::int64_t(amountLeftBefore) - offer.AmountLeft);
    return offer.AmountLeft == 0 || traded / float(offer.OriginalFullAmount) * 100 >= 5;
}

/// Returns the item's name for log messages.
std::string NameOf(int itemId)
{
    const auto *item = FindItem(itemId);
    return item ? item->GetLocalizedName(false) : "item " + std::to_string(itemId);
}

void LogUnknownItem(int itemId)
{
    if (!FindItem(itemId))
        Log::Error("An offer on the market is about an unknown item: " + std::to_string(itemId));
}
} // namespace

PlayerMarket::PlayerMarket()
{
    // Requests the offers at login, because the player can also sell items from the inventory, without
    // opening the market.
    Subscribe(PlayerData::OnLoginDataInitialized, [this] { RequestOffers(); });
    Subscribe(GuestModeManager::OnAccountVerified, [this] { RequestOffers(); });
}

bool PlayerMarket::IsWaitingForOffers() const
{
    return !initialOfferQueryDone && PlayerData::Instance().GameMode == GameMode::Default &&
           !GuestModeManager::Instance().IsGuest();
}

void PlayerMarket::RequestOffers() const
{
    if (IsWaitingForOffers())
        NetworkClient::SendData(RequestPlayerMarketOrdersMessage());
}

bool PlayerMarket::HasSpaceFor(const ItemStack &stack)
{
    const auto *item = FindItem(stack.ItemId);
    return item && PlayerData::Instance().Inventory.CanAddItem(*item, stack.Amount);
}

bool PlayerMarket::HasSpaceFor(const PlayerOffer &offer)
{
    return std::ranges::all_of(offer.GetUncollectedItems(),
                               [](const auto &stack) { return HasSpaceFor(stack); });
}

void PlayerMarket::OnOffersReceived(const PlayerMarketOrdersMessage &message)
{
    offers.SetOffers(message.BuyOffers, message.SellOffers);
    initialOfferQueryDone = true;
    for (const auto &place : offers.Places)
        LogUnknownItem(place->Record.ItemId);
    OnOffersChanged();
}

void PlayerMarket::OnCreated(const PlayerOffer &offer)
{
    const auto &record = offer.Record;
    auto &inventory = PlayerData::Instance().Inventory;
    if (offer.IsBuyOffer)
        inventory.RemoveGold(std::int64_t(record.Price) * record.OriginalFullAmount);
    else
        inventory.RemoveItem(ItemDatabase::GetItem(record.ItemId), record.OriginalFullAmount);
    offers.Add(offer);
    OnOffersChanged();
}

void PlayerMarket::OnCancelled(const std::string &id)
{
    auto *offer = offers.Find(id);
    if (!offer)
        return Log::Error("Could not find offer with document ID " + id);
    offer->Cancel();
    OnOffersChanged();
}

void PlayerMarket::OnUpdated(MarketOfferNetwork record)
{
    auto *offer = offers.Find(record.Id);
    if (!offer)
        return;
    if (record.OriginalFullAmount == 0)
        record.OriginalFullAmount = offer->Record.OriginalFullAmount;
    const int amountLeftBefore = std::exchange(offer->Record, record).AmountLeft;
    if (const auto *item = FindItem(record.ItemId); item && ShouldNotify(amountLeftBefore, record))
        Popups::ShowLocalizedToast("player_market", "your_market_offer_has_been_updated", {*item},
                                   {.customAnimationTime = TradeToastSeconds, .subject = record.Id});
    OnOffersChanged();
}

/// Adds the items and gold that the player has collected from an offer. Does so even if the client does not
/// know the offer, because the server has already paid them out.
void PlayerMarket::OnClaimed(const PlayerOffer &claimed)
{
    AddToInventory(claimed);
    const auto &id = claimed.Record.Id;
    auto *offer = offers.Find(id);
    if (!offer) {
        Log::Error("Could not find offer with document ID " + id + ". Existing offers:");
        for (const auto &place : offers.Places)
            if (place)
                Log::Error(place->Record.Id);
        return;
    }
    Log::Info("Offer items claimed (PlayerMarketPage): " + WriteRecord(claimed.Record));
    offer->Record = claimed.Record;
    RaiseEventIfFinished(*offer);
    offers.MarkAsCollected(id);
    OnOffersChanged();
}

void PlayerMarket::OnAllCollected()
{
    bool allFitted = true;
    offers.CollectAll([&](const PlayerOffer &offer) {
        if (!HasSpaceFor(offer)) {
            Log::Info("Inventory was too full to collect item: " + NameOf(offer.Record.ItemId));
            return allFitted = false;
        }
        Log::Info("Claiming offer: " + WriteRecord(offer.Record));
        AddToInventory(offer);
        RaiseEventIfFinished(offer);
        return true;
    });
    if (!allFitted)
        Popups::ShowLocalized("inventory_too_full_to_collect_some_items");
    OnOffersChanged();
}

/// Adds the items and gold that wait in the offer to the inventory, items first.
void PlayerMarket::AddToInventory(const PlayerOffer &offer)
{
    for (const auto &[itemId, amount] : offer.GetUncollectedItems())
        PlayerData::Instance().Inventory.AddItem(ItemDatabase::GetItem(itemId), amount, true);
}

void PlayerMarket::RaiseEventIfFinished(const PlayerOffer &offer)
{
    if (offer.IsFinished() && offer.Record.TotalPurchasedItems > 0)
        OnTradeFinished(offer);
}
