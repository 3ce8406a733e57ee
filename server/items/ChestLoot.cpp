#include "server/items/ChestLoot.h"

namespace
{
struct Find {
    int ItemId;
    int Least;
    int Most;
    int Weight; ///< out of 100
};

constexpr Find finds[] = {
    {ItemDatabase::GOLD_ITEM_ID, 50, 400, 34},
    {21, 1, 3, 8},   // draughts
    {22, 1, 3, 8},   //
    {436, 1, 1, 16}, // enchantment scrolls
    {443, 1, 1, 4},  //
    {225, 1, 3, 9},  // gemstones
    {226, 1, 2, 6},  //
    {227, 1, 1, 3},  //
    {685, 1, 1, 2},  // pages of the titans
    {686, 1, 1, 2},  //
    {687, 1, 1, 2},  //
    {688, 1, 1, 2},  //
    {689, 1, 1, 2},  //
    {690, 1, 1, 2},  //
};
} // namespace

ItemStack ChestLoot::Roll(Random &random)
{
    int draw = random.Next(100);
    const auto *find = finds;
    while ((draw -= find->Weight) >= 0)
        ++find;
    return {find->ItemId, random.Next(find->Least, find->Most + 1)};
}
