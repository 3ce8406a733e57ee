#pragma once

#include "screens/market/shops/ShopManagentItemSlotEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

struct Item;

/// The player's own shop. Clicking an item takes it back into the inventory.
class ManageShopPopup : public BaseHardPopup
{
    VIEW_MODEL(ManageShopPopup)
    ROWS(ShopManagentItemSlotEntry, itemSlots)

public:
    ManageShopPopup();

    /// Opens the popup, after loading the shop if necessary. The popup does not open if the caller is hidden
    /// while the shop is loading.
    static Routine<> Open();
    /// Offers an item in the player's shop. Called from outside of this popup, which stays closed. The shop
    /// must be loaded. Shows an error if the item cannot be offered.
    static void SetupItemExternally(const Item &item, int amount, int price);

private:
    void UpdateItemEntries();
    static void OnListingPressed(int itemId);
    static void TakeBack(int itemId);
};
