#pragma once

#include <optional>
#include <vector>

#include "messages/PayloadRecords.h"

/// A player's assignment and points in the exterminating skill.
struct ExterminatingRecords {
    int Points = 0;
    std::optional<ActiveExterminatingAssignment> Assignment;
    std::vector<ExterminatingShopUnlockType> Unlocks; ///< only those that can be bought once
};
