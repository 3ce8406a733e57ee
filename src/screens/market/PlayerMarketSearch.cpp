#include "screens/market/PlayerMarketSearch.h"

#include "base/NumberFormat.h"
#include "screens/market/OfferTexts.h"
#include "state/market/PlayerMarket.h"
#include "state/market/PlayerMarketApiManager.h"
#include "ui/popups/Popups.h"

using Markup::Localized;
using NumberFormat::Grouped;

namespace
{
constexpr size_t PricesOfEachSide = 5;

void ShowAverage(Widget &widget, int days, int price)
{
    widget.SetMarkup(Localized("x_day_average_price", {days, Grouped(price)}));
}
} // namespace

PlayerMarketSearch::PlayerMarketSearch(ViewModel *parent) : ViewModel(parent)
{
    for (size_t i = 0; i < PricesOfEachSide; ++i) {
        WhileActive(buyPrices.Add().OnPressed,
                    [this](int price) { OnPriceChosen(*selectedItem, price, true); });
        WhileActive(sellPrices.Add().OnPressed,
                    [this](int price) { OnPriceChosen(*selectedItem, price, false); });
    }
    WhileActive(suggestions.OnItemSelected, [this](const Item &item) { SelectItemAsync(item); });
    KeepFresh([this] { Refresh(); }, PlayerMarket::OnOffersChanged);
}

void PlayerMarketSearch::Setup(const Item *item)
{
    suggestions.Reset();
    if (item)
        SelectItemAsync(*item);
}

void PlayerMarketSearch::SelectItemAsync(const Item &item)
{
    Popups::ShowLoading();
    CancelPreviousAndStart(FetchPrices(item));
}

Routine<> PlayerMarketSearch::FetchPrices(const Item &item)
{
    const auto response = co_await PlayerMarketApiManager::GetLatestComprehensivePrices(item.ItemId);
    if (!response)
        co_return;
    prices = *response;
    selectedItem = &item;
    Refresh();
}

void PlayerMarketSearch::Refresh()
{
    details.SetVisible(selectedItem);
    itemInfo.SetVisible(selectedItem);
    itemInfoLogic.Setup(true, itemInfo, selectedItem);
    if (!selectedItem)
        return item.SetMarkup(Localized("waiting_for_item"));
    OfferTexts::ShowItem(item, selectedItem->ItemId);
    ShowAverage(averageOfDay, 1, prices.AveragePrice1Day);
    ShowAverage(averageOfWeek, 7, prices.AveragePrice7Days);
    ShowAverage(averageOfMonth, 30, prices.AveragePrice30Days);
    recentVolume.SetMarkup(Localized("past_24_hour_trade_volume", {Grouped(prices.TradeVolume1Day)}));
    ShowPrices(buyPrices, prices.HighestBuyPricesWithVolume, true);
    ShowPrices(sellPrices, prices.LowestSellPricesWithVolume, false);
}

void PlayerMarketSearch::ShowPrices(Rows<MarketPriceVolumeEntry> &rows,
                                    std::vector<PriceWithVolume> priceLevels, bool isBuyOffer)
{
    priceLevels.resize(std::min(priceLevels.size(), PricesOfEachSide));
    rows.Fill(priceLevels, [isBuyOffer](MarketPriceVolumeEntry &row, const PriceWithVolume &priceLevel) {
        row.Setup(priceLevel, isBuyOffer);
        row.text.SetInteractable(!PlayerMarket::Instance().Offers().IsFull());
    });
}
