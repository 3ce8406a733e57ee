#pragma once

#include <cstdint>
#include <deque>

#include "server/Player.h"

/// Somebody who only fills the leaderboards: he has no account, and nobody meets him.
struct FakePlayer {
    ::Player Player;
    std::int64_t ExpCapDate = 0; ///< in ticks, for who has reached the most experience in a skill
};

/// The same at every start: more than a hundred, and fewer ironmen than a list can hold.
std::deque<FakePlayer> CreateFakePlayers();
