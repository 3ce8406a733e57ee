#pragma once

#include <optional>

#include "screens/market/HotItemEntry.h"
#include "screens/market/OfferEntry.h"
#include "screens/market/shops/ShopButtons.h"
#include "ui/Rows.h"

/// What the player sees first of the market: his offers, what is traded the most, and the ways to everything
/// else.
class MarketFrontPage : public Screen
{
    SCREEN(MarketFrontPage)
    WIDGET(createBuyOffer)
    WIDGET(createSellOffer)
    WIDGET(search)
    WIDGET(collectAll)
    WIDGET(tradingHistory)
    WIDGET(nothingTraded) ///< in place of the hot items
    CHILD(ShopButtons, shops)
    ROWS(OfferEntry, offers)
    ROWS(HotItemEntry, hotItems)

public:
    Event<int> OnHotItemPressed; ///< the item's id

    explicit MarketFrontPage(Screen *parent);

protected:
    void OnShown() override;

private:
    void ShowOffers();
    void ShowHotItems();
    Routine<> FetchVolumeHistory();
    static void OnCollectAllButtonPressed();

    std::optional<std::vector<ItemVolumeHistory>> volumeHistory;
    Subscriptions hotItemPresses;
};
