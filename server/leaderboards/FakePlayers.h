#pragma once

#include <cstdint>
#include <deque>

#include "server/Player.h"

/// A player who only fills the leaderboards, and has no account.
struct FakePlayer {
    ::Player Player;
    std::int64_t ExpCapDate = 0; ///< in ticks; when the player reached the maximum experience in a skill
};

/// Returns the same players at every start. There are more than enough to fill a leaderboard of 100 players,
/// but fewer ironmen.
std::deque<FakePlayer> CreateFakePlayers();
