#pragma once

#include "ui/popups/BaseHardPopup.h"

struct OwnOffer;

/// One of the player's own offers, with what it has brought so far. He collects that here, or calls off the
/// rest.
class ViewPlayerMarketOfferPopup : public BaseHardPopup
{
    SCREEN(ViewPlayerMarketOfferPopup)
    WIDGET(item) ///< its picture and name
    WIDGET(offerType)
    WIDGET(price)
    WIDGET(totalValue)
    WIDGET(status)
    WIDGET(progress)
    WIDGET(claimableItems)
    WIDGET(claimableGold)
    WIDGET(collect)
    WIDGET(abort)

public:
    ViewPlayerMarketOfferPopup();

    void Setup(std::string offerId);

private:
    /// Null when it has been collected for the last time.
    const OwnOffer *Offer() const;
    void Refresh();
    void OnCollectItemsButtonPressed() const;
    void OnAbortOfferButtonPressed() const;

    std::string offerId;
};
