#pragma once

#include <vector>

struct Item;

/// The items that an equippable item can become: by refining, by enchanting, by setting a symbol into it, as
/// the next tier of a cape, or as the next tier of a pet. Saved references to the old item, for example in
/// loadouts, then mean the new item.
std::vector<const Item *> FindSuccessors(const Item &item);
