/*
 * Fills one row of the standings in one of two forms. For the player's own clan the text names the
 * objective; in a ranking of several clans it names the clan, and only the icon stands for the
 * objective. The stored clan name separates the two: it is empty in the first form, and a click
 * then does nothing. Both forms use the same helpers for rank, score and time.
 */
#include "screens/clanevents/cup/ClanCupStandingEntry.h"

#include "base/NumberFormat.h"
#include "engine/LocalizationManager.h"
#include "screens/clan/ClanRecruitmentResultPopup.h"
#include "screens/clanevents/cup/ObjectiveAppearance.h"
#include "ui/text/TimeText.h"

using LocalizationManager::GetLocalizedValue;

namespace
{
/// Returns a text such as `Griffin: kills`.
std::string NameWithSuffix(std::string_view suffixKey, const std::string &objective, ObjectiveType type)
{
    return ObjectiveAppearance::NameOf(objective, type) + LocalizationManager::Colon() +
           LocalizationManager::GetLocalizedWord(suffixKey);
}
} // namespace

ClanCupStandingEntry::ClanCupStandingEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(objective.OnClick, [this] { OnStandingPressed(); });
}

void ClanCupStandingEntry::SetupLocalStanding(const ClanCupObjectiveStanding &standing)
{
    // A row that showed another clan before would otherwise still open that clan's page.
    globalStandingClanName.clear();
    // The variant holds either a score or a time, so `std::get` finds the other kind if the first
    // test fails.
    if (const auto *score = std::get_if<ScoreBasedStandingWithObjective>(&standing))
        SetupScoreBased(*score);
    else
        SetupTimeBased(std::get<TimeBasedStandingWithObjective>(standing));
}

void ClanCupStandingEntry::SetupScoreBased(const ScoreBasedStandingWithObjective &standing)
{
    ShowRank(standing.Rank);
    ShowScore(standing.Score);
    const auto type = standing.GetObjectiveType();
    objective.SetIcon(ObjectiveAppearance::IconOf(standing.Objective, type));
    // A skill needs only its name, while combat objectives also say what is measured.
    if (type == ObjectiveType::Skilling)
        return objective.SetText(ObjectiveAppearance::NameOf(standing.Objective, type));
    // A combat objective is first mapped to its category, which tells whether it is a raid. Raids
    // count completions and other objectives count kills.
    const bool isRaid = ClanCup::IsRaid(ClanCup::GetCategoryNameFromCombatObjective(standing.Objective));
    objective.SetText(NameWithSuffix(isRaid ? "completions" : "kills2", standing.Objective, type));
}

void ClanCupStandingEntry::SetupTimeBased(const TimeBasedStandingWithObjective &standing)
{
    ShowRank(standing.Rank);
    ShowTime(standing.BestTime);
    // Time records are always about combat speed, so the type is fixed here instead of being read
    // from the standing.
    objective.SetIcon(ObjectiveAppearance::IconOf(standing.Objective, ObjectiveType::CombatSpeed));
    objective.SetText(NameWithSuffix("time", standing.Objective, ObjectiveType::CombatSpeed));
}

void ClanCupStandingEntry::SetupGlobalRanking(const std::string &objectiveName, const std::string &clanName,
                                              int rank, int score, ObjectiveType type)
{
    // Sets the objective's text to the clan's name, so only the icon is left to set here.
    ShowClan(clanName, rank);
    ShowScore(score);
    objective.SetIcon(ObjectiveAppearance::IconOf(objectiveName, type));
}

void ClanCupStandingEntry::SetupTimeBasedWithClanName(const TimeBasedStanding &standing,
                                                      const std::string &objectiveName)
{
    ShowClan(standing.ClanName, standing.Rank);
    ShowTime(standing.BestTime);
    objective.SetIcon(ObjectiveAppearance::IconOf(objectiveName, ObjectiveType::CombatSpeed));
}

void ClanCupStandingEntry::ShowClan(const std::string &name, int rank)
{
    // Also makes the row clickable, because `OpensClan` only checks that this name is not empty.
    globalStandingClanName = name;
    objective.SetText(name);
    ShowRank(rank);
}

void ClanCupStandingEntry::ShowRank(int rank)
{
    this->rank.SetText(GetLocalizedValue("rank_hashtag", std::to_string(rank)));
}

void ClanCupStandingEntry::ShowScore(int score)
{
    this->score.SetText(GetLocalizedValue("score_amount", NumberFormat::Grouped(score)));
}

void ClanCupStandingEntry::ShowTime(const BestTimeInfo &time)
{
    // The bracket opened here is closed by ` UTC)` in the next line, so both lines must be changed
    // together. The result has the form `time (date UTC)`.
    const auto text = TimeText::FormatTime(time.Time) + " (" + TimeText::DayAndTime(time.AchievedAt);
    score.SetText(GetLocalizedValue("score_amount", text) + " UTC)");
}

void ClanCupStandingEntry::OnStandingPressed()
{
    // The widget reports clicks in both forms, so rows of the player's own clan must be filtered
    // out here.
    if (OpensClan())
        ClanRecruitmentResultPopup::LoadAndOpen(globalStandingClanName);
}
