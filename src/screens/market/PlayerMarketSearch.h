#pragma once

#include <optional>

#include "screens/items/BaseInfoLogic.h"
#include "screens/market/ItemSuggestionPanel.h"
#include "screens/market/MarketPriceVolumeEntry.h"

/// The market's page for looking up an item's prices: the best buy and sell offers, averages, and the traded
/// volume.
class PlayerMarketSearch : public ViewModel
{
    VIEW_MODEL(PlayerMarketSearch)
    WIDGET(back)
    CHILD(ItemSuggestionPanel, suggestions, ItemSuggestionPanel::Lists::Always)
    WIDGET(item) ///< Picture and name of the selected item, or a text that none is selected.
    WIDGET(itemInfo)
    WIDGET(details) ///< Contains all widgets below. Hidden until the first prices have arrived.
    ROWS(MarketPriceVolumeEntry, buyPrices)
    ROWS(MarketPriceVolumeEntry, sellPrices)
    WIDGET(averageOfDay)
    WIDGET(averageOfWeek)
    WIDGET(averageOfMonth)
    WIDGET(recentVolume)

public:
    /// Raised when the player clicks a price. Arguments: the item, the price, and true for a buy offer or
    /// false for a sell offer of other players.
    Event<const Item &, int, bool> OnPriceChosen;

    explicit PlayerMarketSearch(ViewModel *parent);

    /// Selects an item. With `nullptr`, keeps the previous selection.
    void Setup(const Item *item);
    /// Requests the prices of an item. The previous item stays visible until the prices arrive.
    void SelectItemAsync(const Item &item);

private:
    Routine<> FetchPrices(const Item &item);
    void Refresh();
    void ShowPrices(Rows<MarketPriceVolumeEntry> &rows, std::vector<PriceWithVolume> priceLevels,
                    bool isBuyOffer);

    const Item *selectedItem = nullptr;
    ItemPriceDetails prices;
    ItemInfoLogic itemInfoLogic{itemInfo};
};
