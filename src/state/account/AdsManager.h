#pragma once

#include <optional>

#include "base/DateTime.h"
#include "base/Event.h"
#include "engine/SingleRoutine.h"
#include "state/SceneSingleton.h"

struct AdBoostReceivedMessage;

/// The experience boost that a player can claim a few times a day. The game has no ads: `Ad` in a name means
/// this boost. The server grants, pauses and resumes the boost. This class calculates the remaining time.
class AdsManager : public SceneSingleton<AdsManager>
{
public:
    /// Raised at login, when the boost is granted, paused, resumed or over, on a new day in UTC, and when the
    /// player can claim another boost. Not raised while the time counts down.
    static inline Event<> OnChanged;

    AdsManager();

    void Deserialize(int adWatchesToday, std::int64_t lastAdWatchTimeTicks, int boostedSeconds, bool paused);

    int AdWatchesToday() const;
    /// The boost's remaining time in seconds.
    double BoostedSeconds() const;
    bool BoostPaused() const { return paused; }

    bool HasActiveBoost() const { return !paused && BoostedSeconds() > 0; }
    /// Whether the server still applies the boost. The boost can end slightly later on the server than on the
    /// client.
    bool IsActiveOnServer() const { return !paused && isActiveOnServer; }
    /// The boost's remaining time, also while it is paused. `std::nullopt` if no time is left.
    std::optional<TimeSpan> TryGetTimeLeftInAdsBoost() const;
    bool CanClaimBoost() const { return GetTimeUntilAdCanBeWatched() == TimeSpan::zero(); }
    bool DailyLimitReached() const;
    TimeSpan GetTimeUntilAdCanBeWatched() const;
    static TimeSpan GetTimeUntilDailiesReset();

    // Requests for the experience boost. Nothing changes until the server responds.

    /// Claims a boost if the player can claim one now. `GiveReward` does not check this.
    void WatchAd() const;
    static void GiveReward();
    static void OnPauseButtonPressed();

    // Handlers for the server's messages
    void OnAdWatched(const AdBoostReceivedMessage &message);
    void TogglePausedState();
    void ForceEndAdBoost();

    DateTime PreviousAdWatchTimeUtc() const { return previousClaim; }

private:
    void SetClaims(int claimsToday, std::int64_t lastClaimTicks);
    void SetBoost(double seconds, bool isPaused);
    Routine<> CountDown();
    Routine<> WatchMidnight();

    int claims = 0;
    DateTime dayOfClaims;
    DateTime previousClaim;
    double secondsLeft = 0;
    double countdownStart = 0; ///< When `secondsLeft` was set, in seconds of the frame clock.
    bool paused = false;
    bool isActiveOnServer = false;
    SingleRoutine countdown;
    Routines midnight;
};
