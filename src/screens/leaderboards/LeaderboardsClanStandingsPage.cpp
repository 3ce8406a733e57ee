#include "screens/leaderboards/LeaderboardsClanStandingsPage.h"

#include "data/leaderboards/LeaderboardFields.h"
#include "state/clan/GuildManager.h"
#include "state/leaderboards/LeaderboardAPIManager.h"
#include "ui/popups/Popups.h"

void LeaderboardsClanStandingsPage::OnShown()
{
    const auto *clan = GuildManager::FindOurGuild();
    const auto name = clan ? clan->Name : "";
    if (name == populatedFor)
        return;
    Reset(); // Removes the ranks of the previous clan.
    populatedFor = name;
    Log::Info("Populating clan standings page.");
    if (clan)
        loading.Start(PopulatePageAsync(name));
}

Routine<> LeaderboardsClanStandingsPage::PopulatePageAsync(std::string clanName)
{
    Popups::ShowLoading();
    auto profile = co_await LeaderboardAPIManager::GetEntityProfileAsync(
        std::move(clanName), LeaderboardFields::GetLeaderboardName(LeaderboardEntityType::Clan, {}), false);
    if (!profile) {
        Log::Error("Failed to get player profile for leaderboards.");
        populatedFor.clear(); // Requests the profile again on the next visit.
    }
    FillFrom(std::move(profile));
}

void LeaderboardsClanStandingsPage::Reset()
{
    loading.Stop();
    populatedFor.clear();
    Clear();
}
