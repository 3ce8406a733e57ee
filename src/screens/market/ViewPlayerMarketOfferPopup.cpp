#include "screens/market/ViewPlayerMarketOfferPopup.h"

#include "base/NumberFormat.h"
#include "base/NumericExtensions.h"
#include "messages/MarketMessages.h"
#include "screens/market/OfferTexts.h"
#include "session/NetworkClient.h"
#include "state/market/PlayerMarket.h"
#include "ui/popups/Popups.h"

using Markup::Localized;
using NumberFormat::Grouped;

namespace
{
void ShowClaimable(Widget &widget, int amount)
{
    constexpr int longest = 10'000'000;
    widget.SetVisible(amount > 0);
    widget.SetText(amount < longest ? Grouped(amount) : NumericExtensions::ToKMB(amount));
}

std::string_view KeyOf(MarketOfferStatus status)
{
    return status == MarketOfferStatus::Active      ? "active"
           : status == MarketOfferStatus::Completed ? "completed"
                                                    : "aborted";
}
} // namespace

ViewPlayerMarketOfferPopup::ViewPlayerMarketOfferPopup()
{
    WhileActive(collect.OnClick, [this] { OnCollectItemsButtonPressed(); });
    WhileActive(abort.OnClick, [this] { OnAbortOfferButtonPressed(); });
    KeepFresh([this] { Refresh(); }, PlayerMarket::OnOffersChanged);
}

void ViewPlayerMarketOfferPopup::Setup(std::string offerId)
{
    this->offerId = std::move(offerId);
    Show();
    Refresh();
}

const PlayerOffer *ViewPlayerMarketOfferPopup::Offer() const
{
    return PlayerMarket::Instance().Offers().Find(offerId);
}

void ViewPlayerMarketOfferPopup::Refresh()
{
    const auto *offer = Offer();
    if (!offer)
        return Hide();
    const auto &record = offer->Record;
    OfferTexts::ShowOfferType(offerType, offer->IsBuyOffer);
    offerType.SetMarkup(Localized("offer_type", {Localized(offer->IsBuyOffer ? "buy" : "sell")}));
    OfferTexts::ShowItem(item, record.ItemId);
    price.SetMarkup(Localized("price_value", {Grouped(record.Price)}));
    totalValue.SetMarkup(Localized("total_value_gold", {Grouped(record.AllGoldProcessedInTrade)}));
    status.SetMarkup(Localized("offer_status", {Localized(KeyOf(record.Status))}));
    OfferTexts::ShowProgress(progress, record);
    progress.SetMarkup(Localized("market_offer_progress",
                                 {Grouped(std::int64_t(record.OriginalFullAmount) - record.AmountLeft),
                                  Grouped(record.OriginalFullAmount)}));
    ShowClaimable(claimableItems, record.ClaimableItems);
    claimableItems.SetIcon(item.Icon());
    claimableItems.SetIconPalette(item.IconPalette());
    ShowClaimable(claimableGold, record.ReimbursedGold);
    collect.SetVisible(!offer->GetUncollectedItems().empty());
}

void ViewPlayerMarketOfferPopup::OnCollectItemsButtonPressed() const
{
    const auto *offer = Offer();
    if (offer && PlayerMarket::HasSpaceFor(*offer))
        NetworkClient::SendAndWait(
            ClaimPlayerMarketOrderItemsMessage{.DocumentId = offerId, .IsBuyOffer = offer->IsBuyOffer});
    else if (offer)
        Popups::ShowError("inventory_is_full2");
}

void ViewPlayerMarketOfferPopup::OnAbortOfferButtonPressed() const
{
    const auto *offer = Offer();
    if (!offer)
        return;
    if (offer->IsFinished())
        Popups::ShowError("cant_abort_fulfilled_offer");
    else if (offer->IsBuyOffer)
        NetworkClient::SendAndWait(CancelBuyOfferMessage{.DocumentId = offerId});
    else
        NetworkClient::SendAndWait(CancelSellOfferMessage{.DocumentId = offerId});
}
