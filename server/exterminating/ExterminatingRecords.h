#pragma once

#include <optional>
#include <vector>

#include "messages/PayloadRecords.h"

/// What a player has to exterminate, and what he has earned with it.
struct ExterminatingRecords {
    int Points = 0;
    std::optional<ActiveExterminatingAssignment> Assignment;
    std::vector<ExterminatingShopUnlockType> Unlocks; ///< those that are bought only once
};
