#include "state/market/PlayerShopManager.h"

#include <algorithm>

#include "base/Log.h"
#include "data/market/TradeRules.h"
#include "data/settings/SettingsDatabase.h"
#include "engine/AnalyticsManager.h"
#include "engine/DeploymentConfig.h"
#include "engine/GameTime.h"
#include "messages/MarketMessages.h"
#include "messages/TaskMessages.h"
#include "session/MessageHandlers.h"
#include "session/NetworkClient.h"
#include "session/NetworkEvents.h"
#include "session/Requests.h"
#include "state/market/PlayerMarketApiManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

using ItemDatabase::GetItem;

namespace
{
/// A sale is shown in a toast if the player receives at least this much gold.
constexpr std::int64_t MinGoldForToast = 2500;

auto FindListingOf(auto &listings, int itemId)
{
    return std::ranges::find(listings, itemId, &ShopListingItem::ItemId);
}

void NotifyOfSale(const PlayerShopItemGotPurchasedMessage &sale)
{
    Popups::ShowLocalizedToast("game_title", "our_player_shop_item_was_purchased",
                               {sale.PurchasingPlayerName, sale.ItemAmount, GetItem(sale.ItemId)},
                               {.customAnimationTime = 60});
}

/// Waits until the client has handled all messages that the server has sent so far. Sends a request that the
/// server always answers, and waits for the response.
Routine<> WaitForSync()
{
    NetworkClient::SendData(RequestPetsInfoMessage());
    while (Requests::CountUnanswered<RequestPetsInfoMessage>() > 0) {
        Subscription nextMessage;
        co_await Await<>([&](auto done) {
            nextMessage = MessageHandlers::OnHandlerFinished.Subscribe([done] { done({}); });
        });
    }
}
} // namespace

bool PlayerShopManager::PlayerShopIsFull() const
{
    return shop && std::ssize(shop->ShopItems) >= SettingsDatabase::SharedSettings().MaxPlayerShopSlots;
}

const ShopListingItem *PlayerShopManager::FindListing(int itemId) const
{
    if (!shop)
        return nullptr;
    const auto found = FindListingOf(shop->ShopItems, itemId);
    return found == shop->ShopItems.end() ? nullptr : &*found;
}

Routine<> PlayerShopManager::LoadPlayerShop()
{
    std::optional<PlayerShopObject> loaded;
    for (int countBefore = -1; countBefore != Instance().changeCount;) {
        countBefore = Instance().changeCount;
        loaded = co_await PlayerMarketApiManager::GetPlayerShopAsync(PlayerData::Instance().Username, false);
        // Something can be sold while the shop is being loaded. Waits until all messages about that have
        // arrived, and loads the shop again if there were any.
        co_await WaitForSync();
    }
    Instance().shop = std::move(loaded);
    OnLocalPlayerShopObjectUpdated();
}

void PlayerShopManager::OnItemListed(const ShopListingItem &listing)
{
    const auto &item = GetItem(listing.ItemId);
    Inventory().RemoveItem(item, listing.Amount);
    AnalyticsManager::CreateAnalyticsEvent(AnalyticsEvent::player_shop_listed_item,
                                           item.GetLocalizedName(false));
    if (shop)
        shop->ShopItems.push_back(listing);
    OnShopChanged();
}

void PlayerShopManager::OnItemUnlisted(int itemId)
{
    if (!FindListing(itemId))
        return Log::Error("Could not find item to remove from player shop");
    const auto found = FindListingOf(shop->ShopItems, itemId);
    const auto listing = *found;
    shop->ShopItems.erase(found);
    Inventory().AddItem(GetItem(itemId), listing.Amount, true);
    OnShopChanged();
    NetworkEvents::OnPlayerShopItemRemoved(listing);
}

void PlayerShopManager::OnOurListedItemGotPurchased(const PlayerShopItemGotPurchasedMessage &sale)
{
    const auto gold = TradeRules::GoldAfterTax(std::int64_t(sale.ItemAmount) * sale.Price);
    Inventory().AddGold(gold, true);
    History.AddItemToTradingHistory({.UniqueId = Guid::New(),
                                     .ItemId = sale.ItemId,
                                     .Amount = sale.ItemAmount,
                                     .Price = sale.Price,
                                     .Gold = gold,
                                     .IsSold = true,
                                     .Timestamp = GameTime::Now().ToLocal()});
    RemoveSoldItems(sale.ItemId, sale.ItemAmount);
    OnShopChanged();
    if (gold >= MinGoldForToast)
        NotifyOfSale(sale);
}

bool PlayerShopManager::CanAddItemsToShops()
{
    const auto *deployment = ActiveDeployment();
    return !deployment || deployment->Target != DeploymentTarget::Production;
}

void PlayerShopManager::RemoveSoldItems(int itemId, int amount)
{
    if (!shop)
        return;
    Log::Info("Item got purchased! Item ID: " + std::to_string(itemId) +
              ", Amount: " + std::to_string(amount));
    const auto listing = FindListingOf(shop->ShopItems, itemId);
    if (listing == shop->ShopItems.end())
        return Log::Warning("Error! Someone purchased an item from our shop that we didn't know we had!");
    listing->Amount -= amount;
    if (listing->Amount <= 0)
        shop->ShopItems.erase(listing);
}

void PlayerShopManager::OnShopChanged()
{
    ++changeCount;
    OnLocalPlayerShopObjectUpdated();
}
