/*
 * Shows the state of the player's experience boost and lets the player claim, pause or resume it.
 * AdsManager owns the state; the popup only reads it and passes on button presses. The texts are
 * rebuilt when that state changes and also at a regular interval.
 */
#include "screens/account/AdsViewPopup.h"

#include "data/settings/SettingsDatabase.h"
#include "state/account/AdsManager.h"
#include "ui/popups/Popups.h"
#include "ui/text/TimeText.h"

using Markup::Localized;

namespace
{
std::string Stopwatch(TimeSpan span)
{
    return TimeText::HoursMinutesSeconds(std::chrono::duration<double>(span).count());
}
} // namespace

AdsViewPopup::AdsViewPopup()
{
    WhileActive(claim.OnClick, [] { OnWatchAdButtonPressed(); });
    WhileActive(pause.OnClick, [] { AdsManager::OnPauseButtonPressed(); });
    WhileActive(AdsManager::OnChanged, [this] { SetupAdInfo(); });
    // The remaining times shrink without a change event, so the countdowns need this regular
    // refresh.
    Every(1, [this] { SetupAdInfo(); });
}

void AdsViewPopup::SetupAdInfo()
{
    const auto &ads = AdsManager::Instance();
    const auto &settings = SettingsDatabase::SharedSettings();
    claimsToday.SetMarkup(
        Localized("ads_viewed_today_amount", {ads.AdWatchesToday(), settings.DailyAdsLimit}));
    status.SetMarkup(DescribeStatus());
    benefits.SetMarkup(Localized(
        "ads_benefit_info", {settings.DailyAdsBoostDurationMinutes, settings.DailyAdsExperienceBoostPct}));
    untilReset.SetMarkup(
        Localized("time_until_daily_reset", {Stopwatch(AdsManager::GetTimeUntilDailiesReset())}));
    claim.SetMarkup(Localized("claim_boost"));
    // Depends on the boost time left, not on whether the boost is running, so a paused boost can
    // still be resumed.
    pause.SetVisible(ads.BoostedSeconds() > 0);
    pause.SetMarkup(Localized(ads.BoostPaused() ? "resume_boost" : "pause_boost"));
}

// The order of the checks decides which text wins: a running boost hides the daily limit, and the
// daily limit hides the wait for the next claim.
std::string AdsViewPopup::DescribeStatus()
{
    const auto &ads = AdsManager::Instance();
    if (const auto timeLeft = ads.TryGetTimeLeftInAdsBoost())
        return Localized("ads_current_boost_active", {Stopwatch(*timeLeft)});
    if (ads.DailyLimitReached())
        return Localized("check_back_tomorrow_ads");
    if (ads.CanClaimBoost())
        return Localized("ads_current_boost_inactive");
    // Cuts the first three characters, the hours and their separator: "00:12:34" becomes "12:34".
    constexpr int afterHours = 3;
    return Localized("ads_time_until_can_watch",
                     {Stopwatch(ads.GetTimeUntilAdCanBeWatched()).substr(afterHours)});
}

void AdsViewPopup::OnWatchAdButtonPressed()
{
    const auto &ads = AdsManager::Instance();
    // Whole minutes, rounded down: 150 seconds give 2. The message below raises 0 to 1, so a wait
    // of 40 seconds is shown as 1 minute.
    const auto minutes = std::chrono::floor<std::chrono::minutes>(ads.GetTimeUntilAdCanBeWatched()).count();
    if (ads.CanClaimBoost())
        ads.WatchAd();
    else if (ads.DailyLimitReached())
        Popups::ShowError("ads_cooldown_until_reset");
    else
        Popups::ShowError("ads_boost_cooldown", {minutes > 0 ? minutes : 1});
}
