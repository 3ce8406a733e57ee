/*
 * Stores the claims and boost time last reported by the server, and works out from them what is
 * left now. The time is kept as the seconds left plus the clock reading when they were set, so
 * queries subtract instead of ticking. Requests only send; the state changes when the server's
 * messages reach the handlers, which go through `SetBoost`. That function also restarts or stops
 * the routine that raises `OnChanged` as time runs out, while a second routine does so on a new
 * day.
 */
#include "state/account/AdsManager.h"

#include <cmath>

#include "base/Log.h"
#include "base/NumberFormat.h"
#include "data/account/AdBoostLimits.h"
#include "engine/Clock.h"
#include "engine/GameTime.h"
#include "messages/AccountMessages.h"
#include "session/NetworkClient.h"
#include "session/Requests.h"
#include "ui/popups/Popups.h"

namespace
{
using Seconds = std::chrono::duration<double>;

TimeSpan AsTimeSpan(double seconds)
{
    // Remainders under half a tick become zero, which `CanClaimBoost` compares with exactly.
    return std::chrono::round<TimeSpan>(Seconds(seconds));
}

DateTime Today()
{
    return GameTime::Now().Date();
}
} // namespace

AdsManager::AdsManager()
{
    Log::Info("Date at start of run: " + Today().ToIso());
    midnight.Start(WatchMidnight());
}

void AdsManager::Deserialize(int adWatchesToday, std::int64_t lastAdWatchTimeTicks, int boostedSeconds,
                             bool paused)
{
    SetClaims(adWatchesToday, lastAdWatchTimeTicks);
    SetBoost(boostedSeconds, paused);
}

int AdsManager::AdWatchesToday() const
{
    // The count lapses by itself on a new day, without a message from the server.
    return dayOfClaims == Today() ? claims : 0;
}

double AdsManager::BoostedSeconds() const
{
    return paused ? secondsLeft : std::max(0.0, secondsLeft - (Clock::Now() - countdownStart));
}

std::optional<TimeSpan> AdsManager::TryGetTimeLeftInAdsBoost() const
{
    const double seconds = BoostedSeconds();
    return seconds > 0 ? std::optional(AsTimeSpan(seconds)) : std::nullopt;
}

bool AdsManager::DailyLimitReached() const
{
    return AdBoostLimits::DailyLimitReached(AdWatchesToday());
}

TimeSpan AdsManager::GetTimeUntilAdCanBeWatched() const
{
    return DailyLimitReached() ? GetTimeUntilDailiesReset()
                               : AsTimeSpan(AdBoostLimits::SecondsUntilNextClaim(BoostedSeconds()));
}

TimeSpan AdsManager::GetTimeUntilDailiesReset()
{
    // At 22:30 this gives 1:30. At midnight exactly it gives a full day, not zero.
    return std::chrono::days(1) - GameTime::Now().TimeOfDay();
}

void AdsManager::WatchAd() const
{
    if (DailyLimitReached())
        Log::Info("Daily limit reached!");
    else if (!CanClaimBoost())
        Log::Info("No room for another boost yet");
    else
        GiveReward();
}

void AdsManager::GiveReward()
{
    // Ignores further clicks until the server responds, because each request uses up one of the day's claims.
    if (Requests::ShowLoadingIfUnanswered<AdWatchedMessage>())
        return;
    Log::Info("Sending AdWatchedMessage");
    NetworkClient::SendData(AdWatchedMessage());
}

void AdsManager::OnPauseButtonPressed()
{
    NetworkClient::SendAndWait(PauseAdBoostToggleMessage());
}

void AdsManager::OnAdWatched(const AdBoostReceivedMessage &message)
{
    SetClaims(message.BoostsClaimed, message.StartTimeTicks);
    SetBoost(message.BoostedSeconds, paused);
    // Dividing by 6 gives tenths of a minute: 1000 seconds become 166.67, then 167, then 16.7
    // minutes.
    const double minutes = std::round(secondsLeft / 6) / 10; // Rounded to one decimal place.
    Popups::ShowSuccess("boost_received_message", {NumberFormat::Plain(minutes)});
}

void AdsManager::TogglePausedState()
{
    // `BoostedSeconds()` is read while `paused` still has its old value, so a running boost is
    // frozen at its present remainder, not at the value last set.
    SetBoost(BoostedSeconds(), !paused);
    Popups::ShowSuccess(paused ? "boost_paused" : "boost_resumed");
}

void AdsManager::ForceEndAdBoost()
{
    SetBoost(0, paused);
}

void AdsManager::SetClaims(int claimsToday, std::int64_t lastClaimTicks)
{
    claims = claimsToday;
    dayOfClaims = Today();
    // Tick counts outside this range never reach the `DateTime` constructor; they give the default
    // date instead.
    const bool isInCalendar = lastClaimTicks >= 0 && lastClaimTicks <= DateTime::MaxTicks;
    previousClaim = isInCalendar ? DateTime(lastClaimTicks) : DateTime();
}

void AdsManager::SetBoost(double seconds, bool isPaused)
{
    secondsLeft = std::max(0.0, seconds);
    countdownStart = Clock::Now();
    paused = isPaused;
    isActiveOnServer = secondsLeft > 0;
    if (HasActiveBoost())
        countdown.Start(CountDown());
    else
        countdown.Stop();
    OnChanged();
}

Routine<> AdsManager::CountDown()
{
    if (const double untilRoom = AdBoostLimits::SecondsUntilNextClaim(secondsLeft); untilRoom > 0) {
        co_await Clock::Seconds(untilRoom);
        Log::Guard([] { OnChanged(); });
    }
    // Reads the time again to leave out the wait above: with 600 seconds left and room after 200,
    // this waits about 400. `isActiveOnServer` stays set afterwards, until the server reports the
    // end.
    co_await Clock::Seconds(BoostedSeconds());
    secondsLeft = 0; // Removes the remainder from rounding.
    OnChanged();
}

Routine<> AdsManager::WatchMidnight()
{
    for (auto day = Today();; day = Today()) {
        // Waits again if the day has not changed yet, because the frame clock can be ahead of the system
        // clock.
        while (Today() == day)
            co_await Clock::Seconds(Seconds(GetTimeUntilDailiesReset()).count());
        Log::Info("Date updated!");
        Log::Guard([] { OnChanged(); });
    }
}
