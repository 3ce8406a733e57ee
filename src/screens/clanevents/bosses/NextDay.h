#pragma once

#include "engine/Clock.h"
#include "engine/GameTime.h"

/// Waits for midnight UTC, when all that holds for a day ends.
inline Routine<> NextDay()
{
    const auto today = GameTime::Now().Date();
    while (GameTime::Now().Date() == today) {
        const std::chrono::duration<double> left = today + std::chrono::days(1) - GameTime::Now();
        co_await Clock::Seconds(left.count());
    }
}
