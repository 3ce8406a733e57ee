/*
 * Registers the popups for trading, sending items and player shops with the given manager. They
 * are passed as types, so each header has to be included here.
 */
#include "screens/market/MarketPopups.h"

#include "screens/market/TradingHistoryPopup.h"
#include "screens/market/ViewPlayerMarketOfferPopup.h"
#include "screens/market/sending/ItemWithdrawalPopup.h"
#include "screens/market/sending/SendItemToPlayerPopup.h"
#include "screens/market/shops/ManageShopPopup.h"
#include "screens/market/shops/PurchasePlayerShopItemPopup.h"
#include "screens/market/shops/ShopItemSelectionPopup.h"
#include "screens/market/shops/ViewPlayerShopPopup.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/PopupManager.h"

void RegisterMarketPopups(PopupManager &popups)
{
    popups.Register<TradingHistoryPopup, ViewPlayerMarketOfferPopup>();
    popups.Register<ItemWithdrawalPopup, SendItemToPlayerPopup>();
    // `PlayerTradingPopup` is a value of `HardPopup` and not a class, so it is registered through
    // the `BarePopup` template.
    popups.Register<ManageShopPopup, ShopItemSelectionPopup, ViewPlayerShopPopup, PurchasePlayerShopItemPopup,
                    BarePopup<HardPopup::PlayerTradingPopup>>();
}
