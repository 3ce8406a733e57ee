#pragma once

#include "data/inventory/ItemSlots.h"

/// The things with which the developer tools fill an inventory.
namespace Junk
{
/// One of each of these, in this order, until no slot is free. Gold is among them.
std::vector<const Item *> ThatFills(ItemSlots slots, int unlocked);
} // namespace Junk
