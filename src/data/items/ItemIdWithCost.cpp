#include "data/items/ItemIdWithCost.h"

#include "base/Record.h"

// An item id and an amount. Unknown fields are rejected in the game data, but ignored in messages.
STRICT_RECORD(ItemIdWithCost, Item, Amount)
