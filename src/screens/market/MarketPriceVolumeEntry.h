#pragma once

#include "messages/MarketRecords.h"
#include "ui/Screen.h"

/// A price at which an item is wanted or offered, and how much of it. A press begins an offer that would meet
/// it.
class MarketPriceVolumeEntry : public Screen
{
    SCREEN(MarketPriceVolumeEntry)
    WIDGET(text)

public:
    Event<int> OnPressed; ///< the price

    explicit MarketPriceVolumeEntry(Screen *parent);

    void Setup(const PriceWithVolume &step, bool isBuyOffer);

private:
    int price = 0;
};
