#pragma once

#include <cstdint>
#include <deque>

#include "server/Player.h"

/// A player who only fills the leaderboards, and has no account.
struct FakePlayer {
    ::Player Player;
    std::int64_t ExpCapDate = 0; ///< in ticks; when the player reached the maximum experience in a skill
};

/// Returns the same players at every start: more than 100 ordinary players, who fill a leaderboard, and fewer
/// than 100 ironmen.
std::deque<FakePlayer> CreateFakePlayers();
