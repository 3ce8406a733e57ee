#pragma once

#include "data/leaderboards/LeaderboardFields.h"
#include "messages/LeaderboardRecords.h"
#include "ui/Screen.h"

/// One of the best, and in what.
struct LeaderboardsTopListLine {
    int Rank = 0;
    PlayerTopScore Score;
    std::string Icon;
    std::string Material;
    bool IsSkill = false; ///< the score is experience
    LeaderboardEntityType EntityType{};
};

/// A row of a top list. A press opens the profile.
class LeaderboardsTopListEntry : public Screen
{
    SCREEN(LeaderboardsTopListEntry)
    WIDGET(rank)
    WIDGET(button) ///< says the name
    WIDGET(value)

public:
    explicit LeaderboardsTopListEntry(Screen *parent);

    void Setup(const LeaderboardsTopListLine &line);

private:
    void OnButtonPress();
    static std::string BuildValueText(const PlayerTopScore &player, bool isSkill);

    LeaderboardEntityType entityType{};
};
