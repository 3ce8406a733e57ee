#include "screens/market/shops/ViewPlayerShopPopup.h"

#include "screens/market/shops/PurchasePlayerShopItemPopup.h"
#include "state/market/PlayerMarketApiManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

ViewPlayerShopPopup::ViewPlayerShopPopup()
{
    WhileActive(OnOpenPopup, [this](HardPopup popup) {
        if (popup == HardPopup::PurchasePlayerShopItemPopup)
            TemporarilyHide();
    });
    WhileActive(OnClosePopup, [this](HardPopup popup) {
        if (popup == HardPopup::PurchasePlayerShopItemPopup && IsTemporarilyHidden())
            Show();
    });
}

Routine<> ViewPlayerShopPopup::Open(std::string playerName)
{
    if (PlayerData::IsOwnNameAsTyped(playerName))
        co_return Popups::ShowError("cant_search_own_shop", {PlayerData::Instance().Username});
    Popups::ShowLoading();
    const auto shop = co_await PlayerMarketApiManager::GetPlayerShopAsync(playerName, false);
    if (shop)
        Popups::Open<ViewPlayerShopPopup>(*shop);
    else if (shop.HasFailed)
        Popups::ShowError("api_communication_failed");
    else
        Popups::ShowLocalized("shop_not_found", {playerName});
}

void ViewPlayerShopPopup::Setup(const PlayerShopObject &shop)
{
    title.SetMarkup(Markup::Localized("players_shop", {shop.PlayerName}));
    empty.SetVisible(shop.ShopItems.empty());
    itemSlots.Fill(shop.ShopItems, [&owner = shop.PlayerName](ShopManagentItemSlotEntry &slot,
                                                              const ShopListingItem &listing) {
        slot.Setup(listing, [owner, listing] {
            if (ItemDatabase::FindItem(listing.ItemId))
                Popups::Open<PurchasePlayerShopItemPopup>(owner, listing);
        });
    });
    Show();
}
