/*
 * Makes the shop's popups known to the popup manager: two that confirm a purchase, and one that
 * announces a new upgrade or cape.
 */
#include "screens/shop/ShopPopups.h"

#include "screens/shop/ShopPurchaseConfirmationPopup.h"
#include "screens/shop/ShopPurchaseMultipleItemsConfirmationPopup.h"
#include "screens/shop/UpgradeUnlockedPopup.h"
#include "ui/popups/PopupManager.h"

void RegisterShopPopups(PopupManager &popups)
{
    popups.Register<ShopPurchaseConfirmationPopup, ShopPurchaseMultipleItemsConfirmationPopup,
                    UpgradeUnlockedPopup>();
}
