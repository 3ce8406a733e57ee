#pragma once

#include <cstdint>

#include "base/OrderedMap.h"

/// What plundering has brought since the server last started it. It is counted whatever the player looks at
/// meanwhile.
struct PlunderingRun {
    int CurrentSessionSuccessfulPlunders = 0;
    int CurrentSessionFailedPlunders = 0;
    int CurrentSessionExperienceGained = 0; ///< the whole points of each success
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
