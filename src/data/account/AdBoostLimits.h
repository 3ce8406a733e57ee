#pragma once

/// Limits of the ad boost, an experience boost that can be claimed a few times a day.
namespace AdBoostLimits
{
constexpr int MaxSeconds = 16 * 60 * 60;

int SecondsPerClaim();
bool DailyLimitReached(int claimsToday);
/// Seconds until the player can claim another boost without exceeding `MaxSeconds`; 0 if that is possible
/// now. `secondsLeft` is the remaining time of the current boost.
double SecondsUntilNextClaim(double secondsLeft);
} // namespace AdBoostLimits
