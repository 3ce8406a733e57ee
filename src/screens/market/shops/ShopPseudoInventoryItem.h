#pragma once

#include "data/inventory/ItemSlots.h"
#include "ui/ViewModel.h"

/// A copy of an inventory slot, in the popup in which the player chooses an item to sell.
class ShopPseudoInventoryItem : public ViewModel
{
    VIEW_MODEL(ShopPseudoInventoryItem)
    WIDGET(item) ///< Picture and amount. The widget's value is 1 while the item is selected.
    WIDGET(name)

public:
    explicit ShopPseudoInventoryItem(ViewModel *parent);

    void Setup(const InventoryItem &stack, bool isChosen, std::function<void()> onPressed);

private:
    std::function<void()> onPressed;
};
