#pragma once

#include "messages/MarketRecords.h"
#include "ui/ViewModel.h"

/// One of the most traded items of the player market. Clicking it opens the item's prices.
class HotItemEntry : public ViewModel
{
    VIEW_MODEL(HotItemEntry)
    WIDGET(item) ///< Picture and name of the item, as a button.
    WIDGET(volume)
    WIDGET(loading)

public:
    Event<int> OnPressed; ///< Emitted with the id of the clicked item.

    explicit HotItemEntry(ViewModel *parent);

    void Setup(const ItemVolumeHistory &history);
    void SetupEmpty(bool isLoading);

private:
    int itemId = 0;
};
