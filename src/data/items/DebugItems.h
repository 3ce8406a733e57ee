#pragma once

#include "data/inventory/ItemSlots.h"

/// Items with which the developer tools fill an inventory.
namespace DebugItems
{
/// Returns one of each item, ordered by id, until all unlocked slots are taken. Includes gold.
std::vector<const Item *> GetItems(ItemSlots slots, int unlocked);
} // namespace DebugItems
