#include "data/items/ItemIdWithCost.h"

#include "base/Record.h"

// Inside a message it skips unknown members, as every record does there.
STRICT_RECORD(ItemIdWithCost, Item, Amount)
