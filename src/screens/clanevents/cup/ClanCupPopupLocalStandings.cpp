/*
 * Loads the standings of the player's clan in one request and lists either the skills or the
 * combat objectives. The two buttons only filter the stored standings, so switching between them
 * needs no request. The credits are always added up over all standings, whichever button is
 * selected.
 */
#include "screens/clanevents/cup/ClanCupPopupLocalStandings.h"

#include "base/NumberFormat.h"
#include "engine/LocalizationManager.h"
#include "state/clan/GuildManager.h"
#include "state/clanevents/ClanCupApiManager.h"
#include "state/player/PlayerData.h"

using LocalizationManager::GetLocalizedValue;

namespace
{
bool IsAboutASkill(const ClanCupObjectiveStanding &standing)
{
    return std::visit([](const auto &record) { return record.GetObjectiveType(); }, standing) ==
           ObjectiveType::Skilling;
}
} // namespace

ClanCupPopupLocalStandings::ClanCupPopupLocalStandings(ViewModel *parent) : ClanCupTab(parent)
{
    // Sets up both buttons with the same handler, each with the other one as its opposite. The
    // pointer is copied because the handler outlives the loop's variables.
    for (auto [chosen, other] : {std::pair(&skilling, &combat), {&combat, &skilling}})
        chosen->SetOnSelectAction([this, other = other](auto &) {
            other->Deselect();
            Refresh();
        });
    skilling.Select();
}

void ClanCupPopupLocalStandings::ResetState()
{
    ClanCupTab::ResetState();
    standings.clear();
}

Routine<bool> ClanCupPopupLocalStandings::Fetch(bool previousCup)
{
    // Cleared before the request, so that neither a missing clan nor a failed request leaves old
    // standings behind.
    standings.clear();
    const auto *guild = GuildManager::FindOurGuild();
    if (!guild)
        co_return false;
    auto received = co_await ClanCupApiManager::GetClanStandingsForAllObjectives(
        guild->Name, EnumName(PlayerData::Instance().GameMode), previousCup);
    if (received)
        standings = std::move(*received);
    else
        Log::Warning("GetClanStandingsForAllObjectives returned null");
    // An empty list that was received still counts as a success.
    co_return received.has_value();
}

void ClanCupPopupLocalStandings::Refresh()
{
    // The pointers refer to elements of `standings`, which must not change until the rows are
    // filled. Kills and times are both listed when `skilling` is not selected.
    std::vector<const ClanCupObjectiveStanding *> chosen;
    for (const auto &standing : standings)
        if (IsAboutASkill(standing) == skilling.IsSelected())
            chosen.push_back(&standing);
    entries.Fill(chosen, [](ClanCupStandingEntry &entry, const auto *standing) {
        entry.SetupLocalStanding(*standing);
    });
    SetupCreditsReceivedText();
}

void ClanCupPopupLocalStandings::SetupCreditsReceivedText()
{
    // The ranks of a running cup can still change, so its credits are shown as a prediction.
    cupCredits.SetText(GetLocalizedValue(IsViewingPreviousCup() ? "clan_cup_credits_received"
                                                                : "clan_cup_credits_received_prediction",
                                         NumberFormat::Grouped(CalculateReceivedCredits())));
}

int ClanCupPopupLocalStandings::CalculateReceivedCredits() const
{
    // Returns before the rewards are checked, so a page without data logs no error.
    if (standings.empty())
        return 0;
    const auto &rewards = ClanCup::GetCreditRewards(PlayerData::Instance().GameMode);
    if (rewards.empty())
        Log::Error("ClanCupCreditRewards is null");
    // Each objective pays separately: 300 credits for one rank and 200 for another give 500.
    int credits = 0;
    for (const auto &standing : standings)
        credits += ClanCup::GetCreditsForRank(
            std::visit([](const auto &record) { return record.Rank; }, standing), rewards);
    return credits;
}
