#pragma once

/// How often the experience boost can be claimed, and how much of it a player can store.
namespace AdBoostLimits
{
constexpr int MaxSeconds = 16 * 60 * 60;

int SecondsPerClaim();
bool DailyLimitReached(int claimsToday);
/// How long a boost must still run before another claim fits on top of it; 0 when one does.
double SecondsUntilRoom(double secondsLeft);
} // namespace AdBoostLimits
