#pragma once

#include <optional>

#include "base/DateTime.h"

/// A player's experience boost, and how often the player has claimed one.
struct AdBoost {
    int Claims = 0; ///< number of boosts claimed on the day of `LastClaim`
    DateTime LastClaim;
    /// Remaining time when the boost was last updated. While the boost runs, the time since `RunsSince` has
    /// to be subtracted.
    double SecondsLeft = 0;
    bool IsPaused = false;
    /// When the running boost was started or last updated, in seconds on the frame clock. Not saved, because
    /// a boost only runs while the player is signed in.
    std::optional<double> RunsSince;

    int ClaimsToday() const;
};
