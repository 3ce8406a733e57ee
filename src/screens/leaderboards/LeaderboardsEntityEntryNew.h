/*
 * Declares a list row that is filled through Setup alone; the private methods are the steps of
 * that call.
 */
#pragma once

#include <cstdint>

#include "data/leaderboards/LeaderboardFields.h"
#include "ui/ViewModel.h"

struct PlayerProfile;

/// A row with the rank and score of a player, clan or pet ("entity") in one category.
class LeaderboardsEntityEntryNew : public ViewModel
{
    VIEW_MODEL(LeaderboardsEntityEntryNew)
    WIDGET(category)
    WIDGET(ironman)
    WIDGET(rank)
    WIDGET(value)

public:
    using ViewModel::ViewModel;

    // Can be called again on the same row, because each path sets the rank text and the visibility
    // of the value and the icon.
    void Setup(const LeaderboardField &shown, LeaderboardEntityType type, const PlayerProfile &profile);

private:
    void SetupEntityType(const LeaderboardField &shown, LeaderboardEntityType type);
    void SetupNonRankedEntry();
    // Takes a level that the caller has already determined.
    void SetupRankedSkillEntry(GameMode gameMode, int rank, int level, double experience,
                               std::int64_t expCapDate);
    void SetupRankedNonSkillEntry(GameMode gameMode, int rank, double value);
    void ShowRanked(GameMode gameMode, const std::string &rankText, const std::string &valueText);
};
