#include "data/items/ItemIdWithCost.h"

#include "base/Record.h"

STRICT_RECORD(ItemIdWithCost, Item, Amount)
