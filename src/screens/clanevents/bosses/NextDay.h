#pragma once

#include "engine/Clock.h"
#include "engine/GameTime.h"

/// Waits until midnight UTC, when daily limits and purchases are reset.
inline Routine<> NextDay()
{
    const auto today = GameTime::Now().Date();
    while (GameTime::Now().Date() == today) {
        const std::chrono::duration<double> left = today + std::chrono::days(1) - GameTime::Now();
        co_await Clock::Seconds(left.count());
    }
}
