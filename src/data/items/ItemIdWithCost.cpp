#include "data/items/ItemIdWithCost.h"

#include "base/Record.h"

// Game data with unknown fields is rejected. Messages ignore unknown fields, also inside this record.
STRICT_RECORD(ItemIdWithCost, Item, Amount)
