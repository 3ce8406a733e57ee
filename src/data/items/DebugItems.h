#pragma once

#include "data/inventory/ItemSlots.h"

/// The items that the developer tools put into an inventory to fill it.
namespace DebugItems
{
/// Returns one of each item, ordered by id, until all unlocked slots are taken. Includes gold.
std::vector<const Item *> GetItems(ItemSlots slots, int unlockedSlots);
} // namespace DebugItems
