#include "screens/market/OfferTexts.h"

#include "base/NumberFormat.h"
#include "data/market/MarketOffers.h"
#include "ui/Widget.h"
#include "ui/look/GraphicalAssets.h"
#include "ui/look/ItemAppearance.h"
#include "ui/text/Markup.h"

using NumberFormat::Grouped;

void OfferTexts::ShowOfferType(Widget &widget, bool isBuyOffer)
{
    widget.SetMarkup(Markup::Localized(isBuyOffer ? "buy" : "sell"));
    widget.SetColor(isBuyOffer ? GraphicalAssets::PositiveColour : GraphicalAssets::NegativeColour);
}

void OfferTexts::ShowItem(Widget &widget, int itemId)
{
    const auto *item = ItemDatabase::FindItem(itemId);
    widget.SetText(item ? item->GetLocalizedName(false) : "");
    if (item)
        ItemAppearance::ShowIcon(widget, *item);
    else
        widget.SetIcon("");
}

void OfferTexts::ShowProgress(Widget &widget, const MarketOfferNetwork &offer)
{
    const auto done = std::int64_t(offer.OriginalFullAmount) - offer.AmountLeft;
    widget.SetValue(offer.OriginalFullAmount ? double(done) / offer.OriginalFullAmount : 0);
    widget.SetText(Grouped(done) + " / " + Grouped(offer.OriginalFullAmount));
}
