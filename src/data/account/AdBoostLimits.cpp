/*
 * Derives the ad boost limits from the shared settings, which are read again on each call.
 */
#include "data/account/AdBoostLimits.h"

#include <algorithm>

#include "data/settings/SettingsDatabase.h"

int AdBoostLimits::SecondsPerClaim()
{
    return SettingsDatabase::SharedSettings().DailyAdsBoostDurationMinutes * 60;
}

bool AdBoostLimits::DailyLimitReached(int claimsToday)
{
    return claimsToday >= SettingsDatabase::SharedSettings().DailyAdsLimit;
}

double AdBoostLimits::SecondsUntilNextClaim(double secondsLeft)
{
    // If a claim gives 3600 seconds, it fits once at most 54000 are left; with 55000 left, the
    // wait is 1000 seconds.
    return std::max(0.0, secondsLeft - (MaxSeconds - SecondsPerClaim()));
}
