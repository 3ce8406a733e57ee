#include "server/items/ChestLoot.h"

namespace
{
struct Drop {
    int ItemId;
    int Min;
    int Max;
    int Weight; ///< probability in percent
};

constexpr Drop DropTable[] = {
    {ItemDatabase::GOLD_ITEM_ID, 50, 400, 34},
    {21, 1, 3, 8},   // potion
    {22, 1, 3, 8},   // potion
    {436, 1, 1, 16}, // enchantment scroll
    {443, 1, 1, 4},  // enchantment scroll
    {225, 1, 3, 9},  // gemstone
    {226, 1, 2, 6},  // gemstone
    {227, 1, 1, 3},  // gemstone
    {685, 1, 1, 2},  // page of the titans
    {686, 1, 1, 2},  // page of the titans
    {687, 1, 1, 2},  // page of the titans
    {688, 1, 1, 2},  // page of the titans
    {689, 1, 1, 2},  // page of the titans
    {690, 1, 1, 2},  // page of the titans
};
} // namespace

ItemStack ChestLoot::Roll(Random &random)
{
    int roll = random.Next(100);
    const auto *drop = DropTable;
    while ((roll -= drop->Weight) >= 0)
        ++drop;
    return {drop->ItemId, random.Next(drop->Min, drop->Max + 1)};
}
