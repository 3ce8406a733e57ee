#pragma once

#include "base/Random.h"
#include "data/inventory/ItemSlots.h"

/// What lies in the treasure chests. The game data does not say, so this server has a table of its own.
namespace ChestLoot
{
ItemStack Roll(Random &random);
}
