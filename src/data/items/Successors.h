#pragma once

#include <vector>

struct Item;

/// Returns the items that an equippable item can become: by refining, by enchanting, by setting a symbol into
/// it, as the next tier of a cape, or as the next tier of a pet. Loadouts with the old item then equip the
/// new item.
std::vector<const Item *> FindSuccessors(const Item &item);
