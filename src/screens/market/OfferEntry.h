#pragma once

#include "data/market/MarketOffers.h"
#include "ui/ViewModel.h"

/// One of the player's offer slots on the market. Clicking it opens the offer.
class OfferEntry : public ViewModel
{
    VIEW_MODEL(OfferEntry)
    WIDGET(offerType) ///< "Buy" or "Sell", in the colour of that type.
    WIDGET(item)      ///< Picture and name of the item, as a button.
    WIDGET(price)
    WIDGET(progress)
    WIDGET(collectable) ///< Visible if the offer has items or gold to collect.
    WIDGET(loading)     ///< Visible until the server has sent the offers.

public:
    explicit OfferEntry(ViewModel *parent);

    void Setup(const PlayerOffer &offer);
    void SetupEmpty(bool isLoading);

private:
    std::string offerId;
};
