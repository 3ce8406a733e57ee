#pragma once

#include "ui/popups/BaseHardPopup.h"

struct PlayerOffer;

/// Shows one of the player's own offers. The player can collect what has been traded, or cancel the rest.
class ViewPlayerMarketOfferPopup : public BaseHardPopup
{
    VIEW_MODEL(ViewPlayerMarketOfferPopup)
    WIDGET(item) ///< Picture and name of the item.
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
    /// Returns `nullptr` once the offer has been fully collected.
    const PlayerOffer *Offer() const;
    void Refresh();
    void OnCollectItemsButtonPressed() const;
    void OnAbortOfferButtonPressed() const;

    std::string offerId;
};
