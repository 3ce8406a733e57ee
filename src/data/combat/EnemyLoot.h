#pragma once

class Random;

/// An item that an enemy can drop, with its weight in the enemy's loot table. The loot tables of plundering,
/// raids and quests consist of the same entries.
struct EnemyLoot {
    static constexpr int Nothing = -1; ///< item id of an entry that drops nothing

    int ItemId = 0;
    int ItemAmountMin = 0; ///< 0, like `ItemAmountMax`, if the amount is always 1
    int ItemAmountMax = 0; ///< exclusive, unless it equals `ItemAmountMin`
    int LevelRequirement = 0;
    bool CanBeRemovedFromDropTable = true;
    float Weight = 0;   ///< the probability of this drop, in percent
    int ItemAmount = 0; ///< rolled by `SetItemAmount`; not part of the game data

    void SetItemAmount(Random &random);
};
