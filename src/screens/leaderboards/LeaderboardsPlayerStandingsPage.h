#pragma once

#include "engine/RoutineSlot.h"
#include "screens/leaderboards/LeaderboardsProfileList.h"

/// Where the player himself stands. He is looked up once for each login.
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
    RoutineSlot loading; ///< goes on while the page is hidden, which counts as populated
};
