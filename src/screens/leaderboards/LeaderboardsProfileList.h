#pragma once

#include "engine/SkarvelinAPIManager.h"
#include "messages/LeaderboardRecords.h"
#include "screens/leaderboards/LeaderboardsEntityEntryNew.h"
#include "ui/Rows.h"

/// How one player, clan or pet stands in every field of its board.
class LeaderboardsProfileList : public Screen
{
    SCREEN(LeaderboardsProfileList)
    ROWS(LeaderboardsEntityEntryNew, entries)

public:
    explicit LeaderboardsProfileList(Screen *parent);

    /// Without a profile it is unranked in all of them.
    void Fill(std::optional<PlayerProfile> profile, LeaderboardEntityType type = {});
    /// What the web has told. A failure is told to the player, unless he has gone elsewhere.
    void FillFrom(WebResponse<PlayerProfile> answer, LeaderboardEntityType type = {});
    void Clear();

private:
    void Refresh();

    PlayerProfile profile;
    LeaderboardEntityType type{};
};
