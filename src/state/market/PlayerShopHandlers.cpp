#include "state/RegisterMessageHandlers.h"

#include "base/Log.h"
#include "data/market/TradeRules.h"
#include "engine/GameTime.h"
#include "messages/MarketMessages.h"
#include "session/MessageHandlers.h"
#include "session/NetworkEvents.h"
#include "state/market/PlayerShopManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

using MessageHandlers::Add;
using MessageHandlers::AddResponseHandler;

namespace
{
void ApplyPurchase(const PurchasePlayerShopItemResponseMessage &purchase)
{
    const auto &item = ItemDatabase::GetItem(TradeRules::GetReceivedItemId(purchase.ItemId));
    const auto gold = std::int64_t(purchase.ItemAmount) * purchase.Price;
    PlayerShopManager::Instance().History.AddItemToTradingHistory({.UniqueId = Guid::New(),
                                                                   .ItemId = item.ItemId,
                                                                   .Amount = purchase.ItemAmount,
                                                                   .Gold = gold,
                                                                   .Timestamp = GameTime::Now().ToLocal()});
    auto &inventory = PlayerData::Instance().Inventory;
    inventory.AddItem(item, purchase.ItemAmount, true);
    inventory.RemoveGold(gold);
    Log::Info("Player shop item purchased successfully! Cost: " + std::to_string(gold));
    Popups::ShowSuccess("successful_player_shop_purchase",
                        {purchase.ItemAmount, item, purchase.ShopOwnerName});
}
} // namespace

void RegisterPlayerShopHandlers()
{
    AddResponseHandler<AddItemToPlayerShopMessage>([](const auto &message) {
        PlayerShopManager::Instance().OnItemListed(message.ListedItem);
        NetworkEvents::OnPlayerShopItemAdded(message);
    });
    AddResponseHandler<RemovePlayerShopItemMessage>(
        [](const auto &message) { PlayerShopManager::Instance().OnItemUnlisted(message.ItemId); });
    Add<PurchasePlayerShopItemResponseMessage>([](const auto &message) {
        Popups::CloseAll();
        if (message.Success)
            ApplyPurchase(message);
        else
            Popups::ShowError("failed_player_shop_purchase");
        NetworkEvents::OnPlayerShopItemPurchaseResponseReceived(message);
    });
    Add<PlayerShopItemGotPurchasedMessage>([](const auto &message) {
        PlayerShopManager::Instance().OnOurListedItemGotPurchased(message);
        NetworkEvents::OnOurPlayerShopItemGotPurchased(message);
    });
}
