#pragma once

#include "messages/PayloadRecords.h"
#include "ui/ViewModel.h"

/// A slot of a player's shop. Shows the item for sale, or that the slot is empty.
class ShopManagentItemSlotEntry : public ViewModel
{
    VIEW_MODEL(ShopManagentItemSlotEntry)
    WIDGET(item) ///< Picture and name of the item.
    WIDGET(amount)
    WIDGET(price)

public:
    explicit ShopManagentItemSlotEntry(ViewModel *parent);

    void Setup(const ShopListingItem &listing, std::function<void()> onPressed);
    void SetEmpty(std::function<void()> onPressed);

private:
    std::function<void()> onPressed;
};
