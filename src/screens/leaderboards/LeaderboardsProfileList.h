#pragma once

#include "engine/SkarvelinAPIManager.h"
#include "messages/LeaderboardRecords.h"
#include "screens/leaderboards/LeaderboardsEntityEntryNew.h"
#include "ui/Rows.h"

/// The ranks of a player, clan or pet in all fields of a leaderboard.
class LeaderboardsProfileList : public Screen
{
    SCREEN(LeaderboardsProfileList)
    ROWS(LeaderboardsEntityEntryNew, entries)

public:
    explicit LeaderboardsProfileList(Screen *parent);

    /// Without a profile, shows "unranked" in all fields.
    void Fill(std::optional<PlayerProfile> profile, LeaderboardEntityType type = {});
    /// Shows the web service's response. If the request failed, shows an error, but only while the list is
    /// visible.
    void FillFrom(WebResponse<PlayerProfile> response, LeaderboardEntityType type = {});
    void Clear();

private:
    void Refresh();

    PlayerProfile profile;
    LeaderboardEntityType type{};
};
