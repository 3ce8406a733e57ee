#pragma once

#include <optional>

#include "screens/items/BaseInfoLogic.h"
#include "screens/market/ItemSuggestionPanel.h"
#include "screens/market/MarketPriceVolumeEntry.h"

/// What an item is traded for: the best offers of both sides, averages and volume.
class PlayerMarketSearch : public Screen
{
    SCREEN(PlayerMarketSearch)
    WIDGET(back)
    CHILD(ItemSuggestionPanel, suggestions, ItemSuggestionPanel::Lists::Always)
    WIDGET(item) ///< its picture and name, or that none is chosen yet
    WIDGET(itemInfo)
    WIDGET(details) ///< all of the below, hidden until an item's prices have come
    ROWS(MarketPriceVolumeEntry, buyPrices)
    ROWS(MarketPriceVolumeEntry, sellPrices)
    WIDGET(averageOfDay)
    WIDGET(averageOfWeek)
    WIDGET(averageOfMonth)
    WIDGET(recentVolume)

public:
    /// A row was pressed. The item, its price, and whether others want to buy at that.
    Event<const Item &, int, bool> OnPriceChosen;

    explicit PlayerMarketSearch(Screen *parent);

    /// Null shows the last item again, if there was one.
    void Setup(const Item *item);
    /// Until the prices have come, and when they cannot, the last item stays.
    void SelectItemAsync(const Item &item);

private:
    Routine<> FetchPrices(const Item &item);
    void Refresh();
    void ShowLadder(Rows<MarketPriceVolumeEntry> &rows, std::vector<PriceWithVolume> ladder, bool isBuyOffer);

    const Item *selectedItem = nullptr;
    ItemPriceDetails prices;
    ItemInfoLogic itemInfoLogic{itemInfo};
};
