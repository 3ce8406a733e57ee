#pragma once

#include "messages/MarketRecords.h"
#include "screens/market/shops/ShopManagentItemSlotEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// Another player's shop. It makes way for the purchase of what is pressed, and comes back unless something
/// was bought.
class ViewPlayerShopPopup : public BaseHardPopup
{
    SCREEN(ViewPlayerShopPopup)
    WIDGET(title)
    WIDGET(empty)
    ROWS(ShopManagentItemSlotEntry, places)

public:
    ViewPlayerShopPopup();

    /// Waits for the shop first. Whoever starts this ends it with himself.
    static Routine<> Open(std::string playerName);
    void Setup(const PlayerShopObject &shop);
};
