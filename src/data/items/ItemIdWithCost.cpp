#include "data/items/ItemIdWithCost.h"

#include "base/Record.h"

// Rejects unknown fields in the game data. In messages, unknown fields are always ignored.
STRICT_RECORD(ItemIdWithCost, Item, Amount)
