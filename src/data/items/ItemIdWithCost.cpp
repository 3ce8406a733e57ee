#include "data/items/ItemIdWithCost.h"

#include "base/Record.h"

// Strict only in the game data. Inside messages, all records ignore unknown members.
STRICT_RECORD(ItemIdWithCost, Item, Amount)
