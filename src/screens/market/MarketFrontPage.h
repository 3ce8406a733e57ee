#pragma once

#include <optional>

#include "screens/market/HotItemEntry.h"
#include "screens/market/OfferEntry.h"
#include "screens/market/shops/ShopButtons.h"
#include "ui/Rows.h"

/// The first page of the player market: the player's offers, the most traded items, and buttons that open
/// everything else.
class MarketFrontPage : public ViewModel
{
    VIEW_MODEL(MarketFrontPage)
    WIDGET(createBuyOffer)
    WIDGET(createSellOffer)
    WIDGET(search)
    WIDGET(collectAll)
    WIDGET(tradingHistory)
    WIDGET(nothingTraded) ///< Shown instead of the most traded items if there are none.
    CHILD(ShopButtons, shops)
    ROWS(OfferEntry, offers)
    ROWS(HotItemEntry, hotItems)

public:
    Event<int> OnHotItemPressed; ///< Emitted with the id of the clicked item.

    explicit MarketFrontPage(ViewModel *parent);

protected:
    void OnShown() override;

private:
    void ShowOffers();
    void ShowHotItems();
    Routine<> FetchVolumeHistory();
    static void OnCollectAllButtonPressed();

    std::optional<std::vector<ItemVolumeHistory>> volumeHistory;
    Subscriptions hotItemClicks;
};
