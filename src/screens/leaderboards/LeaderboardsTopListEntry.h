#pragma once

#include "data/leaderboards/LeaderboardFields.h"
#include "messages/LeaderboardRecords.h"
#include "ui/ViewModel.h"

/// The data of an entry in a top list.
struct LeaderboardsTopListLine {
    int Rank = 0;
    PlayerTopScore Score;
    std::string Icon;
    std::string IconPalette;
    bool IsSkill = false; ///< True if the score is experience.
    LeaderboardEntityType EntityType{};
};

/// An entry of a top list. Clicking it opens the profile.
class LeaderboardsTopListEntry : public ViewModel
{
    VIEW_MODEL(LeaderboardsTopListEntry)
    WIDGET(rank)
    WIDGET(button) ///< The whole row, with the name.
    WIDGET(value)

public:
    explicit LeaderboardsTopListEntry(ViewModel *parent);

    void Setup(const LeaderboardsTopListLine &line);

private:
    void OnButtonPress();
    static std::string BuildValueText(const PlayerTopScore &player, bool isSkill);

    LeaderboardEntityType entityType{};
};
