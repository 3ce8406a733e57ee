#pragma once

#include <optional>
#include <vector>

#include "base/Random.h"
#include "data/combat/EnemyLoot.h"

/// Draws rows of a loot table by their weights, fast enough for a million draws in one frame.
class WeightedItemLoot
{
public:
    explicit WeightedItemLoot(Random random = Random()) : random(std::move(random)) {}

    void AddEntry(const EnemyLoot &item, double weight);
    /// A row with its amount rolled; none from an empty table.
    std::optional<EnemyLoot> GetLoot();
    /// 100 for a table that leaves no chance of nothing.
    static float SumOfWeights(const std::vector<EnemyLoot> &table);

private:
    struct Entry {
        double accumulatedWeight;
        EnemyLoot item;
    };

    std::vector<Entry> entries;
    Random random;
};
