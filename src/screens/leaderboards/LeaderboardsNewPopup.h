#pragma once

#include "screens/leaderboards/LeaderboardTopListsPage.h"
#include "screens/leaderboards/LeaderboardsClanStandingsPage.h"
#include "screens/leaderboards/LeaderboardsPlayerStandingsPage.h"
#include "ui/popups/BaseHardPopup.h"

/// The leaderboards, with the ranks of the player and the clan, and the top lists. Replaces the obsolete
/// `LeaderboardsPopup`.
class LeaderboardsNewPopup : public BaseHardPopup, public IResetPopupStateOnLogout
{
    VIEW_MODEL(LeaderboardsNewPopup)
    CHILD(GenericPanelManager, panels)
    CHILD(LeaderboardsPlayerStandingsPage, playerStandings)
    CHILD(LeaderboardsClanStandingsPage, clanStandings)
    CHILD(LeaderboardTopListsPage, topLists, panels)

public:
    LeaderboardsNewPopup();

    void Setup();
    void ResetState() override;

protected:
    void OnHidden() override;

private:
    Subscription closing;
};
