#pragma once

#include "messages/ClanCupRecords.h"
#include "ui/ViewModel.h"

/// A row of the clan cup's standings. There are two kinds of lists: the ranks of the player's clan in all
/// objectives, and the ranks of all clans in one objective. A click on another clan opens its recruitment
/// page.
class ClanCupStandingEntry : public ViewModel
{
    VIEW_MODEL(ClanCupStandingEntry)
    WIDGET(rank)
    WIDGET(objective) ///< the objective's icon and name, or its icon and a clan's name
    WIDGET(score)
    Q_PROPERTY(bool opensClan READ OpensClan CONSTANT) ///< whether a click opens a clan's recruitment page

public:
    explicit ClanCupStandingEntry(ViewModel *parent);

    void SetupLocalStanding(const ClanCupObjectiveStanding &standing);
    void SetupGlobalRanking(const std::string &objectiveName, const std::string &clanName, int rank,
                            int score, ObjectiveType type);
    void SetupTimeBasedWithClanName(const TimeBasedStanding &standing, const std::string &objectiveName);
    bool OpensClan() const { return !globalStandingClanName.empty(); }

private:
    void SetupScoreBased(const ScoreBasedStandingWithObjective &standing);
    void SetupTimeBased(const TimeBasedStandingWithObjective &standing);
    void ShowClan(const std::string &name, int rank);
    void ShowRank(int rank);
    void ShowScore(int score);
    void ShowTime(const BestTimeInfo &time);
    void OnStandingPressed();

    /// The clan's name if the list ranks several clans. Empty if the list shows only the player's own clan.
    std::string globalStandingClanName;
};
