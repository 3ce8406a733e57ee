#pragma once

#include "messages/MarketRecords.h"
#include "ui/Screen.h"

/// One of the items that are traded the most. A press shows its prices.
class HotItemEntry : public Screen
{
    SCREEN(HotItemEntry)
    WIDGET(item) ///< its picture and name, and the press
    WIDGET(volume)
    WIDGET(loading)

public:
    Event<int> OnPressed; ///< the item's id

    explicit HotItemEntry(Screen *parent);

    void Setup(const ItemVolumeHistory &history);
    void SetupEmpty(bool isLoading);

private:
    int itemId = 0;
};
