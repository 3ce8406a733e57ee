/*
 * Hands the fields `Item` and `Amount` of the item cost to `STRICT_RECORD`.
 */
#include "data/ItemIdWithCost.h"

#include "base/Record.h"

STRICT_RECORD(ItemIdWithCost, Item, Amount)
