#include "data/combat/EnemyLoot.h"

#include <algorithm>

#include "base/Random.h"
#include "base/Record.h"

STRICT_RECORD(EnemyLoot, ItemId, ItemAmountMin, ItemAmountMax, LevelRequirement, CanBeRemovedFromDropTable,
              Weight)

void EnemyLoot::SetItemAmount(Random &random)
{
    ItemAmount = std::max(1, random.Next(ItemAmountMin, ItemAmountMax));
}
