/*
 * Draws loot in proportion to its weight by searching the running totals that AddEntry stores.
 */
#include "data/combat/WeightedItemLoot.h"

#include <algorithm>

void WeightedItemLoot::AddEntry(const EnemyLoot &item, double weight)
{
    const double before = entries.empty() ? 0 : entries.back().accumulatedWeight;
    entries.push_back({before + weight, item});
}

std::optional<EnemyLoot> WeightedItemLoot::GetLoot()
{
    if (entries.empty())
        return std::nullopt;
    const double roll = random.NextDouble() * entries.back().accumulatedWeight;
    // Weights 5, 3 and 2 are stored as 5, 8 and 10. A roll of 6 picks the second entry, since 8 is
    // the first total not below it.
    const auto chosen = std::ranges::lower_bound(entries, roll, {}, &Entry::accumulatedWeight);
    if (chosen == entries.end())
        return std::nullopt; // possible with negative weights
    auto loot = chosen->item;
    loot.SetItemAmount(random);
    return loot;
}

float WeightedItemLoot::SumOfWeights(const std::vector<EnemyLoot> &table)
{
    float sum = 0;
    for (const auto &row : table)
        sum += row.Weight;
    return sum;
}
