#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "base/OrderedMap.h"

/// Responses of the web API about leaderboards. Dates are in ticks, as in `DateTime`. 0 or less means that
/// there is no date.

struct TotalLevelResult {
    int TotalLevel = 0;
    double Score = 0; ///< total experience
    int Rank = 0;
};

/// The score and rank of a player, clan or pet in one field, which is a category of the leaderboards, such as
/// a skill.
struct FieldData {
    double Score = 0; ///< `double`, because a clan's experience exceeds 32 bits
    int Rank = 0;
    std::int64_t ExpCapDate = 0; ///< when the maximum experience was reached
};

/// The leaderboard entry of a player. Clans and the pets of a player have entries of the same form.
struct PlayerProfile {
    std::string Username;                               ///< name of the player or clan; for pets, their owner
    std::optional<::TotalLevelResult> TotalLevelResult; ///< missing if not ranked by total experience
    OrderedMap<std::string, FieldData> Fields;          ///< scores and ranks by field, such as a skill
};

/// One of the top scores in a category of the leaderboards. Also used for clans and pets.
struct PlayerTopScore {
    std::string Username; ///< name of the player or clan; for a pet, its owner
    int Level = 0;
    double Score = 0;
    std::int64_t ExpCapDate = 0;
};
