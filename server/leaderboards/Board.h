#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "base/OrderedMap.h"
#include "messages/LeaderboardRecords.h"

/// What somebody has reached in one field.
struct BoardScore {
    double Score = 0;
    int Level = 0;
    std::int64_t ExpCapDate = 0;
};

/// Somebody on a board, with what he has reached in each field. One in which he has nothing is missing.
struct BoardEntry {
    std::string Name;
    OrderedMap<std::string, BoardScore> Scores;
};

/// Ranks players, clans or pets among each other. Equal scores go by name.
struct Board {
    std::vector<BoardEntry> Entries;

    std::vector<PlayerTopScore> Top(const std::string &field, int start, int count) const;
    /// Nothing for a name that is not on the board. It matches in any letter case.
    std::optional<PlayerProfile> ProfileOf(std::string_view name) const;

private:
    int RankOf(const BoardEntry &entry, const std::string &field) const;
};
