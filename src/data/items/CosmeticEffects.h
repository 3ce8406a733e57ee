#pragma once

struct Item;

/// What cosmetic scrolls make of items, for client and server. The item leaves the inventory first, then the
/// scroll, and then the new one comes.
namespace CosmeticEffects
{
/// Null when the scroll does nothing for the item: it is not worn, or looks like that already.
const Item *GetResult(const Item &target, const Item &scroll);
} // namespace CosmeticEffects
