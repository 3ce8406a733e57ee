#pragma once

#include "engine/SingleRoutine.h"
#include "screens/leaderboards/LeaderboardsProfileList.h"

/// The ranks of the player's clan in all categories. They are requested once, and again if the player joins
/// another clan.
class LeaderboardsClanStandingsPage : public LeaderboardsProfileList
{
public:
    using LeaderboardsProfileList::LeaderboardsProfileList;

    void Reset();

protected:
    void OnShown() override;

private:
    Routine<> PopulatePageAsync(std::string clanName);

    std::string populatedFor; ///< Name of the clan whose ranks are displayed. Empty if there is none.
    SingleRoutine loading;    ///< Continues while the page is hidden.
};
