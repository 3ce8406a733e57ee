#pragma once

#include <optional>

#include "base/DateTime.h"

/// A player's experience boost and his claims of it.
struct AdBoost {
    int Claims = 0; ///< on the day of the last one
    DateTime LastClaim;
    double SecondsLeft = 0; ///< while it runs: as of `RunsSince`
    bool IsPaused = false;
    /// By the frame clock. Not saved: a boost runs only while its player is signed in.
    std::optional<double> RunsSince;

    int ClaimsToday() const;
};
