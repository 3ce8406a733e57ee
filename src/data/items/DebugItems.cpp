/*
 * Fills a by-value copy of the slots with the chosen items, so the caller's slots stay unchanged
 * and the loop knows when to stop.
 */
#include "data/items/DebugItems.h"

#include "base/Log.h"

std::vector<const Item *> DebugItems::GetItems(ItemSlots slots, int unlockedSlots)
{
    std::vector<const Item *> items;
    for (int id = 0; id < int(ItemDatabase::ItemList.Size()) && !slots.IsFull(unlockedSlots); ++id) {
        const auto *item = ItemDatabase::FindItem(id);
        if (!item)
            continue;
        if (item->Discontinued) {
            Log::Info("Skipping " + item->Name);
            continue;
        }
        items.push_back(item);
        // Gold is returned, but takes no slot in the copy.
        if (id != ItemDatabase::GOLD_ITEM_ID && slots.HasRoomFor(id, 1, unlockedSlots))
            slots.Add(id, 1);
    }
    return items;
}
