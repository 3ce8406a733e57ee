#pragma once

#include "base/Random.h"
#include "data/inventory/ItemSlots.h"

/// The contents of treasure chests. The game data does not define them, so this server has its own table.
namespace ChestLoot
{
ItemStack Roll(Random &random);
}
