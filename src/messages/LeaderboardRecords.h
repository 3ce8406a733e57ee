#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "base/OrderedMap.h"

/// What the web API tells of leaderboards. Moments are ticks, as `DateTime` has them; 0 and less is never.

struct TotalLevelResult {
    int TotalLevel = 0;
    double Score = 0; ///< total experience
    int Rank = 0;
};

/// How somebody stands in one field.
struct FieldData {
    double Score = 0; ///< a clan's experience is too much for 32 bits
    int Rank = 0;
    std::int64_t ExpCapDate = 0; ///< when there was no more to gain
};

/// A player, a clan or the pets of a player on their board.
struct PlayerProfile {
    std::string Username;
    std::optional<::TotalLevelResult> TotalLevelResult; ///< nothing for whom total experience does not rank
    OrderedMap<std::string, FieldData> Fields;
};

/// One of the best in a field.
struct PlayerTopScore {
    std::string Username; ///< a clan's name, or a pet's owner
    int Level = 0;
    double Score = 0;
    std::int64_t ExpCapDate = 0;
};
