#pragma once

class Random;

/// A weighted entry of a loot table. Used for monsters, plundering, raids and quests.
struct EnemyLoot {
    static constexpr int Nothing = -1; ///< item id of an entry that drops nothing

    int ItemId = 0;
    int ItemAmountMin = 0;
    int ItemAmountMax = 0; ///< not included in the range, unless it equals `ItemAmountMin`
    int LevelRequirement = 0;
    bool CanBeRemovedFromDropTable = true;
    float Weight = 0;   ///< percent
    int ItemAmount = 0; ///< rolled by `SetItemAmount`; not part of the game data

    void SetItemAmount(Random &random);
};
