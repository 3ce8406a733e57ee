#pragma once

#include <optional>

#include "base/DateTime.h"
#include "base/Event.h"
#include "engine/RoutineSlot.h"
#include "state/SceneSingleton.h"

struct AdBoostReceivedMessage;

/// The experience boost that a player may claim a few times a day. Only the server grants, pauses and
/// resumes it; here its time is counted down, without needing a frame.
class AdsManager : public SceneSingleton<AdsManager>
{
public:
    /// The login, a grant, a pause or its end, the end of the boost, a new day in UTC, or room for a claim
    /// again. Not the mere passing of time.
    static inline Event<> OnChanged;

    AdsManager();

    void Deserialize(int adWatchesToday, std::int64_t lastAdWatchTimeTicks, int boostedSeconds, bool paused);

    int AdWatchesToday() const;
    /// What is left at this moment.
    double BoostedSeconds() const;
    bool BoostPaused() const { return paused; }

    bool HasActiveBoost() const { return !paused && BoostedSeconds() > 0; }
    /// Until the server says that it is over, what it tells counts with the boost, even if the time has run
    /// out here.
    bool CountsOnServer() const { return !paused && awaitsEnd; }
    /// A paused boost has time left too.
    std::optional<TimeSpan> TryGetTimeLeftInAdsBoost() const;
    bool CanClaimBoost() const { return GetTimeUntilAdCanBeWatched() == TimeSpan::zero(); }
    bool DailyLimitReached() const;
    TimeSpan GetTimeUntilAdCanBeWatched() const;
    static TimeSpan GetTimeUntilDailiesReset();

    // What the player asks for. Nothing changes before the answer.
    /// Claims a boost, if one can be claimed.
    void WatchAd() const;
    static void GiveReward();
    static void OnPauseButtonPressed();

    // What the server says
    void OnAdWatched(const AdBoostReceivedMessage &message);
    void TogglePausedState();
    void ForceEndAdBoost();

    // Without a caller in the game.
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
    double countedFrom = 0; ///< when that many were left, by the frame clock
    bool paused = false;
    bool awaitsEnd = false;
    RoutineSlot countdown;
    Routines midnight;
};
