#include "screens/shop/ShopPopups.h"

#include "screens/shop/ShopPurchaseConfirmationPopup.h"
#include "ui/popups/PopupManager.h"

void RegisterShopPopups(PopupManager &popups)
{
    popups.Register<ShopPurchaseConfirmationPopup>();
}
