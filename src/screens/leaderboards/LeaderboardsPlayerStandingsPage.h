#pragma once

#include "engine/SingleRoutine.h"
#include "screens/leaderboards/LeaderboardsProfileList.h"

/// The player's own ranks in all categories. They are requested once per login.
class LeaderboardsPlayerStandingsPage : public LeaderboardsProfileList
{
public:
    using LeaderboardsProfileList::LeaderboardsProfileList;

    void PopulatePage();
    void Reset();

protected:
    void OnShown() override { PopulatePage(); }

private:
    Routine<> PopulatePageAsync();

    bool populated = false;
    SingleRoutine loading; ///< Continues while the page is hidden, so that the request need not be repeated.
};
