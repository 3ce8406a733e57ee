#pragma once

#include "messages/MarketRecords.h"
#include "screens/market/shops/ShopManagentItemSlotEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// Another player's shop. A click on an item replaces this popup with the purchase popup. If the player buys
/// nothing, the shop opens again.
class ViewPlayerShopPopup : public BaseHardPopup
{
    VIEW_MODEL(ViewPlayerShopPopup)
    WIDGET(title)
    WIDGET(empty)
    ROWS(ShopManagentItemSlotEntry, itemSlots)

public:
    ViewPlayerShopPopup();

    /// Requests the shop and then opens the popup. The popup does not open if the screen that started this
    /// routine is closed before the response arrives.
    static Routine<> Open(std::string playerName);
    void Setup(const PlayerShopObject &shop);
};
