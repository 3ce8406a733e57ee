/*
 * Shows a price step as text and emits its price when clicked. `Key` is the price and `Value` the
 * amount, but the text takes the amount first: key 250 with value 3 gives "3" and "250".
 */
#include "screens/market/MarketPriceVolumeEntry.h"

#include "base/NumberFormat.h"
#include "ui/text/Markup.h"

using NumberFormat::Grouped;

MarketPriceVolumeEntry::MarketPriceVolumeEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(text.OnClick, [this] { OnPressed(price); });
}

void MarketPriceVolumeEntry::Setup(const PriceWithVolume &step, bool isBuyOffer)
{
    price = step.Key;
    text.SetMarkup(Markup::Localized(isBuyOffer ? "x_bought_at_y" : "x_sold_at_y",
                                     {Grouped(double(step.Value)), Grouped(step.Key)}));
}
