#pragma once

#include <algorithm>
#include <optional>

#include "engine/Clock.h"

/// When the leader has opened his lobby to applicants, and when he may call again. It is a point in time:
/// nothing runs for it.
class LobbyOpening
{
public:
    static constexpr int CooldownMinutes = 5;

    void Open() { openedAt = Clock::Now(); }
    bool WasOpened() const { return openedAt.has_value(); }
    /// 0 when he may.
    double SecondsUntilNext() const
    {
        return openedAt ? std::max(0.0, *openedAt + CooldownMinutes * 60 - Clock::Now()) : 0;
    }

private:
    std::optional<double> openedAt;
};
