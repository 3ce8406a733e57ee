#pragma once

#include "data/inventory/ItemSlots.h"

/// The things with which the developer tools fill an inventory.
namespace DebugItems
{
/// One of each of these, in this order, until no slot is free. Gold is among them.
std::vector<const Item *> GetItems(ItemSlots slots, int unlocked);
} // namespace DebugItems
