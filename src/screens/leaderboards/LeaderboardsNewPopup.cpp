/*
 * Offers five tabs over three pages, since the three top lists share one page. Each opening starts
 * at the player's own standings. Closing the popup also stops a profile request that was started
 * from a list.
 */
#include "screens/leaderboards/LeaderboardsNewPopup.h"

#include "screens/leaderboards/LeaderboardsEntityPopup.h"
#include "state/player/PlayerData.h"

namespace
{
// Position of the clan tab in the list given to SetupRuntimeContent; both must change together.
constexpr int ClanStandingsTab = 1;
}

LeaderboardsNewPopup::LeaderboardsNewPopup()
    : closing(OnBeginHide.Subscribe(LeaderboardsEntityPopup::StopLoading))
{
    panels.SetupRuntimeContent({{"your_standings", &playerStandings},
                                {"clan_standings", &clanStandings},
                                {"top_players", &topLists},
                                {"top_clans", &topLists},
                                {"top_pets", &topLists}},
                               false);
}

void LeaderboardsNewPopup::Setup()
{
    const bool isIronman = PlayerData::Instance().GameMode == GameMode::Ironman;
    // Set at each opening, because the game mode belongs to the current player.
    panels.tabs[ClanStandingsTab].button.SetVisible(!isIronman);
    panels.SelectPanel(0);
    Show();
    // Does nothing if the page has already started its request in OnShown.
    playerStandings.PopulatePage();
}

void LeaderboardsNewPopup::OnHidden()
{
    LeaderboardsEntityPopup::StopLoading();
}

void LeaderboardsNewPopup::ResetState()
{
    playerStandings.Reset();
    clanStandings.Reset();
    topLists.Reset();
}
