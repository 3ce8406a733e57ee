#pragma once

#include "engine/RoutineSlot.h"
#include "screens/leaderboards/LeaderboardsProfileList.h"

/// Where the player's clan stands. It is looked up once, until he has another one.
class LeaderboardsClanStandingsPage : public LeaderboardsProfileList
{
public:
    using LeaderboardsProfileList::LeaderboardsProfileList;

    void Reset();

protected:
    void OnShown() override;

private:
    Routine<> PopulatePageAsync(std::string clanName);

    std::string populatedFor; ///< the clan's name; empty without one
    RoutineSlot loading;      ///< goes on while the page is hidden
};
