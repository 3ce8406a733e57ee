#include "screens/market/shops/ManageShopPopup.h"

#include "base/Log.h"
#include "data/settings/SettingsDatabase.h"
#include "messages/MarketMessages.h"
#include "session/NetworkClient.h"
#include "state/market/PlayerShopManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

namespace
{
void ExplainHowToOffer()
{
    Popups::ShowLocalized(PlayerShopManager::CanAddItemsToShops() ? "player_shop_is_empty"
                                                                  : "player_shop_feature_deprecated");
}
} // namespace

ManageShopPopup::ManageShopPopup()
{
    KeepFresh([this] { UpdateItemEntries(); }, PlayerShopManager::OnLocalPlayerShopObjectUpdated);
}

Routine<> ManageShopPopup::Open()
{
    if (!PlayerShopManager::Instance().LocalPlayerShopObject()) {
        Popups::ShowLoading();
        co_await PlayerShopManager::LoadPlayerShop();
        const auto &shop = PlayerShopManager::Instance().LocalPlayerShopObject();
        if (!shop || shop->ShopItems.empty())
            co_return ExplainHowToOffer();
    }
    Popups::Open<ManageShopPopup>();
}

void ManageShopPopup::SetupItemExternally(const Item &item, int amount, int price)
{
    if (amount <= 0 || price <= 0 || Inventory().GetItemAmount(item) < amount)
        return;
    if (PlayerShopManager::Instance().FindListing(item.ItemId)) {
        Log::Info("Item already listed");
        return Popups::ShowError("item_already_listed");
    }
    NetworkClient::SendAndWait(
        AddItemToPlayerShopMessage{.ListedItem = {.ItemId = item.ItemId, .Amount = amount, .Price = price}});
}

void ManageShopPopup::UpdateItemEntries()
{
    const auto &shop = PlayerShopManager::Instance().LocalPlayerShopObject();
    std::vector<std::optional<ShopListingItem>> listings;
    if (shop)
        listings.assign(shop->ShopItems.begin(), shop->ShopItems.end());
    listings.resize(std::max(listings.size(), size_t(SettingsDatabase::SharedSettings().MaxPlayerShopSlots)));
    itemSlots.Fill(listings, [](ShopManagentItemSlotEntry &slot, const auto &listing) {
        if (listing)
            slot.Setup(*listing, [itemId = listing->ItemId] { OnListingPressed(itemId); });
        else
            slot.SetEmpty(ExplainHowToOffer);
    });
}

void ManageShopPopup::OnListingPressed(int itemId)
{
    if (const auto *item = ItemDatabase::FindItem(itemId))
        Popups::Ask("delist_item_confirmation", {*item}, [itemId] { TakeBack(itemId); },
                    {.actionKey = "abort_offer"});
}

/// Takes an item out of the shop. Does nothing if the item was sold while the confirmation dialog was open.
void ManageShopPopup::TakeBack(int itemId)
{
    const auto *listing = PlayerShopManager::Instance().FindListing(itemId);
    if (!listing)
        return Log::Info("Item in slot is null!");
    if (!Inventory().CanAddItem(ItemDatabase::GetItem(itemId), listing->Amount)) {
        Popups::CloseAll();
        return Popups::ShowError("inventory_is_full2");
    }
    NetworkClient::SendAndWait(RemovePlayerShopItemMessage{.ItemId = itemId});
}
