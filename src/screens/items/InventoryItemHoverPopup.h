#pragma once

#include "data/items/Item.h"
#include "screens/items/ItemPopover.h"

/// A tooltip with an item's name and value.
class InventoryItemHoverPopup : public ItemPopover
{
    VIEW_MODEL(InventoryItemHoverPopup)
    WIDGET(nameText)
    WIDGET(valueText)
    WIDGET(itemImage)

public:
    InventoryItemHoverPopup() { TakesInput = false; }

    /// `calledFromCombat` adds the amount of health that the item restores. `showEnchantmentsFromItem` is an
    /// item whose enchantments are shown instead of the item's own.
    void Setup(const Item *item, QRectF targetArea, bool calledFromCombat = false,
               const Item *showEnchantmentsFromItem = nullptr);

    // Currently used only by tests.
    const Item *AttachedItem() const { return item; }

private:
    const Item *item = nullptr;
};
