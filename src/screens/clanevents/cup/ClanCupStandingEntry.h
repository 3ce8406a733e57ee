#pragma once

#include "messages/ClanCupRecords.h"
#include "ui/Screen.h"

/// A row with a rank in the clan cup. It shows the player's clan in one objective, or any clan in the
/// selected objective. A click on a clan opens its recruitment page.
class ClanCupStandingEntry : public Screen
{
    SCREEN(ClanCupStandingEntry)
    WIDGET(rank)
    WIDGET(objective) ///< the objective's icon, with the name of the objective or of the clan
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

    std::string globalStandingClanName; ///< empty for the standings of the player's clan
};
