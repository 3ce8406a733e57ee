#pragma once

#include <algorithm>
#include <optional>

#include "engine/Clock.h"

/// When the leader last opened the lobby to the public, and when that is possible again.
class LobbyOpening
{
public:
    static constexpr int CooldownMinutes = 5;

    void Open() { openedAt = Clock::Now(); }
    bool WasOpened() const { return openedAt.has_value(); }
    /// Returns 0 if the leader can open the lobby again.
    double SecondsUntilNext() const
    {
        return openedAt ? std::max(0.0, *openedAt + CooldownMinutes * 60 - Clock::Now()) : 0;
    }

private:
    std::optional<double> openedAt;
};
