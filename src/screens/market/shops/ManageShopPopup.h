#pragma once

#include "screens/market/shops/ShopManagentItemSlotEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

struct Item;

/// The player's own shop. A press takes back what is offered there.
class ManageShopPopup : public BaseHardPopup
{
    SCREEN(ManageShopPopup)
    ROWS(ShopManagentItemSlotEntry, places)

public:
    ManageShopPopup();

    /// Waits for the shop first, if need be. Whoever starts this ends it with himself.
    static Routine<> Open();
    /// Offers something in the shop, which must be loaded. Says why not.
    static void SetupItemExternally(const Item &item, int amount, int price);

private:
    void UpdateItemEntries();
    static void OnListingPressed(int itemId);
    static void TakeBack(int itemId);
};
