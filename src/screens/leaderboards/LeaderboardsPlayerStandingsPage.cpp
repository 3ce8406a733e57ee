#include "screens/leaderboards/LeaderboardsPlayerStandingsPage.h"

#include "state/leaderboards/LeaderboardAPIManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

void LeaderboardsPlayerStandingsPage::PopulatePage()
{
    if (!std::exchange(populated, true))
        loading.Start(PopulatePageAsync());
}

Routine<> LeaderboardsPlayerStandingsPage::PopulatePageAsync()
{
    Log::Info("Populating player standings page.");
    Popups::ShowLoading();
    const auto &player = PlayerData::Instance();
    Fill(co_await LeaderboardAPIManager::GetEntityProfileAsync(
        player.Username, LeaderboardAPIManager::GetLeaderboardNameForPlayerGameMode(player.GameMode), false));
}

void LeaderboardsPlayerStandingsPage::Reset()
{
    loading.Stop();
    populated = false;
    Clear();
}
