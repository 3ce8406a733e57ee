#pragma once

#include "messages/MarketRecords.h"
#include "ui/ViewModel.h"

/// A price at which other players buy or sell an item, with the amount. Clicking it starts an offer at that
/// price.
class MarketPriceVolumeEntry : public ViewModel
{
    VIEW_MODEL(MarketPriceVolumeEntry)
    WIDGET(text)

public:
    Event<int> OnPressed; ///< Emitted with the price of the clicked entry.

    explicit MarketPriceVolumeEntry(ViewModel *parent);

    void Setup(const PriceWithVolume &step, bool isBuyOffer);

private:
    int price = 0;
};
