/*
 * Requests the player's own profile and passes the response to the inherited list, while a flag
 * keeps repeated visits from sending the request again.
 */
#include "screens/leaderboards/LeaderboardsPlayerStandingsPage.h"

#include "state/leaderboards/LeaderboardAPIManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

void LeaderboardsPlayerStandingsPage::PopulatePage()
{
    // Sets the flag before the response arrives, so a second visit during the request starts
    // nothing.
    if (!std::exchange(populated, true))
        loading.Start(PopulatePageAsync());
}

Routine<> LeaderboardsPlayerStandingsPage::PopulatePageAsync()
{
    Log::Info("Populating player standings page.");
    Popups::ShowLoading();
    const auto &player = PlayerData::Instance();
    auto profile = co_await LeaderboardAPIManager::GetEntityProfileAsync(
        player.Username, LeaderboardAPIManager::GetLeaderboardNameForPlayerGameMode(player.GameMode), false);
    populated = profile.has_value(); // After a failure, requests the profile again on the next visit.
    FillFrom(std::move(profile));
}

void LeaderboardsPlayerStandingsPage::Reset()
{
    // Stops the routine first, because its end would set the flag and fill the list again.
    loading.Stop();
    populated = false;
    Clear();
}
