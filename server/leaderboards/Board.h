#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "base/OrderedMap.h"
#include "messages/LeaderboardRecords.h"

/// A score in one category of a leaderboard, such as a skill.
struct BoardScore {
    double Score = 0;
    int Level = 0;
    std::int64_t ExpCapDate = 0; ///< in ticks; when the maximum experience was reached; 0 if it was not
};

/// An entry of a leaderboard, with its scores by category. Categories without a score are missing.
struct BoardEntry {
    std::string Name;
    OrderedMap<std::string, BoardScore> Scores;
};

/// A leaderboard of players, clans or pets. Entries with equal scores are sorted by name.
struct Board {
    std::vector<BoardEntry> Entries;

    std::vector<PlayerTopScore> Top(const std::string &category, int start, int count) const;
    /// Ignores letter case. Returns `std::nullopt` if the name is not on the leaderboard.
    std::optional<PlayerProfile> ProfileOf(std::string_view name) const;

private:
    int GetRank(const BoardEntry &entry, const std::string &category) const;
};
