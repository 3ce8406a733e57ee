#pragma once

#include "data/market/MarketOffers.h"
#include "ui/Screen.h"

/// One place for an offer of the player's own. A press opens the offer.
class OfferEntry : public Screen
{
    SCREEN(OfferEntry)
    WIDGET(offerType) ///< a purchase or a sale, in the colour of that side
    WIDGET(item)      ///< its picture and name, and the press
    WIDGET(price)
    WIDGET(progress)
    WIDGET(collectable) ///< something waits to be collected
    WIDGET(loading)     ///< the offers are not known yet

public:
    explicit OfferEntry(Screen *parent);

    void Setup(const OwnOffer &offer);
    void SetupEmpty(bool isLoading);

private:
    std::string offerId;
};
