#pragma once

#include <cstdint>

#include "base/OrderedMap.h"

/// The results of the plundering task since the player last started it.
struct PlunderingRun {
    int CurrentSessionSuccessfulPlunders = 0;
    int CurrentSessionFailedPlunders = 0;
    int CurrentSessionExperienceGained = 0; ///< Each gain is rounded down.
    OrderedMap<int, std::int64_t> FoundItems;

    void CountSuccess(float experience)
    {
        ++CurrentSessionSuccessfulPlunders;
        CurrentSessionExperienceGained += int(experience);
    }
    void CountFound(int itemId, int amount)
    {
        FoundItems.Set(itemId, (FoundItems.Contains(itemId) ? FoundItems.At(itemId) : 0) + amount);
    }
};
