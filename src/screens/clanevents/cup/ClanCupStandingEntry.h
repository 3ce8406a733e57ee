#pragma once

#include "messages/ClanCupRecords.h"
#include "ui/Screen.h"

/// A rank in the clan cup: the own clan's in some objective, or some clan's in the objective that is shown. A
/// press on a clan opens its recruitment page.
class ClanCupStandingEntry : public Screen
{
    SCREEN(ClanCupStandingEntry)
    WIDGET(rank)
    WIDGET(objective) ///< its picture, and its name or the clan's
    WIDGET(score)

public:
    explicit ClanCupStandingEntry(Screen *parent);

    void SetupLocalStanding(const ClanCupObjectiveStanding &standing);
    void SetupGlobalRanking(const std::string &objectiveName, const std::string &clanName, int rank,
                            int score, ObjectiveType type);
    void SetupTimeBasedWithClanName(const TimeBasedStanding &standing, const std::string &objectiveName);

private:
    void SetupScoreBased(const ScoreBasedStandingWithObjective &standing);
    void SetupTimeBased(const TimeBasedStandingWithObjective &standing);
    void ShowClan(const std::string &name, int rank);
    void ShowRank(int rank);
    void ShowScore(int score);
    void ShowTime(const BestTimeInfo &time);
    void OnStandingPressed();

    std::string globalStandingClanName; ///< empty in the own clan's list
};
