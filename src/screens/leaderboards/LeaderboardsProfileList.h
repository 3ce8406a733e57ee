#pragma once

#include "engine/SkarvelinAPIManager.h"
#include "messages/LeaderboardRecords.h"
#include "screens/leaderboards/LeaderboardsEntityEntryNew.h"
#include "ui/Rows.h"

/// The ranks of a player, clan or pet in all categories of a leaderboard.
class LeaderboardsProfileList : public ViewModel
{
    VIEW_MODEL(LeaderboardsProfileList)
    ROWS(LeaderboardsEntityEntryNew, entries) ///< One row for each category.

public:
    explicit LeaderboardsProfileList(ViewModel *parent);

    /// Shows the ranks of a profile. Without a profile, shows "unranked" in all categories.
    void Fill(std::optional<PlayerProfile> profile, LeaderboardEntityType type = {});
    /// Shows the ranks from a response of the web API. If the request has failed, clears the list, and shows
    /// an error message if the list is visible.
    void FillFrom(WebResponse<PlayerProfile> response, LeaderboardEntityType type = {});
    void Clear();

private:
    void Refresh();

    PlayerProfile profile;
    LeaderboardEntityType type{};
};
