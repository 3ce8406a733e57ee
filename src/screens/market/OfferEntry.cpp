/*
 * Shows an offer slot, filled or empty, and opens the popup of its offer when clicked. The click
 * handler reads `offerId` at the time of the click, so it opens the offer from the latest `Setup`.
 * An empty slot clears the id and disables the button.
 */
#include "screens/market/OfferEntry.h"

#include "base/NumberFormat.h"
#include "screens/market/OfferTexts.h"
#include "screens/market/ViewPlayerMarketOfferPopup.h"
#include "ui/look/GraphicalAssets.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

OfferEntry::OfferEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(item.OnClick, [this] { Popups::Open<ViewPlayerMarketOfferPopup>(offerId); });
}

void OfferEntry::Setup(const PlayerOffer &offer)
{
    const auto &record = offer.Record;
    offerId = record.Id;
    OfferTexts::ShowOfferType(offerType, offer.IsBuyOffer);
    OfferTexts::ShowItem(item, record.ItemId);
    // Needed when a slot is filled again, because `SetupEmpty` has disabled the button.
    item.SetInteractable(true);
    price.SetMarkup(Markup::Localized("price_newline_value", {NumberFormat::Grouped(record.Price)}));
    OfferTexts::ShowProgress(progress, record);
    collectable.SetVisible(!offer.GetUncollectedItems().empty());
    loading.SetVisible(false);
}

void OfferEntry::SetupEmpty(bool isLoading)
{
    offerId.clear();
    offerType.SetMarkup(Markup::Localized("empty"));
    offerType.SetColor(GraphicalAssets::NeutralColour);
    item.SetIcon("");
    item.SetText("");
    item.SetInteractable(false);
    collectable.SetVisible(false);
    loading.SetVisible(isLoading);
}
