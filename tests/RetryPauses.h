#pragma once

#include "base/Log.h"
#include "data/loading/FallbackGameConfigFetcher.h"
#include "tests/StepUntil.h"

/// Steps the clock until `happened` returns true, and skips the pauses between attempts to download the game
/// data. Does not skip any other time, because requests would then time out on a slow machine.
inline bool StepPastRetriesUntil(const std::function<bool()> &happened)
{
    bool isPausing = false;
    const auto failures = Log::OnMessage.Subscribe([&](auto, std::string_view line, auto &) {
        isPausing |= line.starts_with("Rate limit hit") || line.find("(Attempt ") != line.npos;
    });
    return StepUntil([&] {
        if (std::exchange(isPausing, false))
            Clock::Step(FallbackGameConfigFetcher::RETRY_DELAY);
        return happened();
    });
}
