#pragma once

#include <algorithm>
#include <optional>

#include "engine/Clock.h"

/// When the leader last opened the lobby to all players, and how long the leader has to wait before opening
/// it again.
class LobbyOpening
{
public:
    static constexpr int CooldownMinutes = 5;

    void Open() { openedAt = Clock::Now(); }
    bool WasOpened() const { return openedAt.has_value(); }
    /// Seconds until the leader can open the lobby again. 0 if that is possible now.
    double SecondsUntilNextOpening() const
    {
        return openedAt ? std::max(0.0, *openedAt + CooldownMinutes * 60 - Clock::Now()) : 0;
    }

private:
    std::optional<double> openedAt;
};
