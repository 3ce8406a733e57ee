#pragma once

#include <optional>
#include <vector>

#include "base/Random.h"
#include "data/combat/EnemyLoot.h"

/// Picks random entries of a loot table by their weights. Fast enough for a million rolls in one frame.
class WeightedItemLoot
{
public:
    explicit WeightedItemLoot(Random random = Random()) : random(std::move(random)) {}

    void AddEntry(const EnemyLoot &item, double weight);
    /// Returns an entry with a random amount, or `std::nullopt` if the table is empty.
    std::optional<EnemyLoot> GetLoot();
    /// The sum of all weights, in percent. If it is below 100, the rest is the probability of no loot.
    static float SumOfWeights(const std::vector<EnemyLoot> &table);

private:
    struct Entry {
        double accumulatedWeight;
        EnemyLoot item;
    };

    std::vector<Entry> entries;
    Random random;
};
