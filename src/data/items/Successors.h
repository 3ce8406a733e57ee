#pragma once

#include <vector>

struct Item;

/// The items that an equippable item can become in one step: refined, enchanted, set with a symbol, traded in
/// for the next cape, or grown to the next pet tier. The old item is then gone, and saved references to it,
/// for example in loadouts, mean the new one.
std::vector<const Item *> FindSuccessors(const Item &item);
