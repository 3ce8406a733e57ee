#pragma once

#include <cstdint>

#include "base/OrderedMap.h"

/// The results of plundering since the server last started it. Counted even while another page is open.
struct PlunderingRun {
    int CurrentSessionSuccessfulPlunders = 0;
    int CurrentSessionFailedPlunders = 0;
    int CurrentSessionExperienceGained = 0; ///< The fraction of each gain is cut off.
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
