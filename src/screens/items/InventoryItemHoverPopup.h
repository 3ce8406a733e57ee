#pragma once

#include "data/items/Item.h"
#include "screens/items/ItemPopover.h"

/// Names an item under the pointer, and says what it is worth.
class InventoryItemHoverPopup : public ItemPopover
{
    SCREEN(InventoryItemHoverPopup)
    WIDGET(nameText)
    WIDGET(valueText)
    WIDGET(itemImage)

public:
    InventoryItemHoverPopup() { TakesInput = false; }

    /// A fight also wants to know how much the item heals. `showEnchantmentsFromItem`: it is about to take
    /// over the enchantments of that one.
    void Setup(const Item *item, QRectF position, bool calledFromCombat = false,
               const Item *showEnchantmentsFromItem = nullptr);

    // Without a caller in the game.
    const Item *AttachedItem() const { return item; }

private:
    const Item *item = nullptr;
};
