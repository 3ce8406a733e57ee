#pragma once

#include <vector>

struct Item;

/// What a worn thing can become, a step each: refined, enchanted, set with a symbol, traded in for the next
/// cape, or grown into the next tier. The old one is gone then, and whoever remembers it means the new one.
std::vector<const Item *> FindSuccessors(const Item &item);
