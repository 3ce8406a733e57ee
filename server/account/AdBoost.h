#pragma once

#include <optional>

#include "base/DateTime.h"

/// A player's experience boost, and how often the player has claimed one.
struct AdBoost {
    int Claims = 0; ///< number of boosts claimed on the day of `LastClaim`
    DateTime LastClaim;
    /// Remaining time of the boost. While the boost runs, this is the remaining time at `LastUpdate`.
    double SecondsLeft = 0;
    bool IsPaused = false;
    /// When `SecondsLeft` was last updated, in seconds on the frame clock. Only set while the boost runs. Not
    /// saved, because a boost only runs while the player is signed in.
    std::optional<double> LastUpdate;

    int ClaimsToday() const;
};
