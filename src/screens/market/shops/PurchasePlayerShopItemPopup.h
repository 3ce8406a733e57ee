#pragma once

#include "messages/PayloadRecords.h"
#include "screens/items/BaseInfoLogic.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/AmountPicker.h"

/// Buys an item from another player's shop.
class PurchasePlayerShopItemPopup : public BaseHardPopup
{
    VIEW_MODEL(PurchasePlayerShopItemPopup)
    WIDGET(title)
    WIDGET(picture) ///< Clicking it shows information about the item.
    WIDGET(offered)
    WIDGET(price)
    CONTROL(AmountPicker, amount)
    WIDGET(cost)
    WIDGET(purchase)

public:
    PurchasePlayerShopItemPopup();

    void Setup(const std::string &playerName, const ShopListingItem &listing);
    void OnPurchaseButtonPressed();

private:
    void ProcessPurchase();
    std::int64_t TotalCost() const { return amount.Amount() * listing.Price; }

    std::string shopOwnerName;
    ShopListingItem listing;
    const Item *item = nullptr;
    ItemInfoLogic info{picture};
};
