/*
 * Keeps the best clans for all objectives of a cup and shows those of the active one. `Fetch`
 * replaces the whole set, while `SetupTopClansByObjective` only changes the choice and draws
 * again. Times and scores are kept in separate lists with different records, so `Refresh` picks
 * the list by the objective's type.
 */
#include "screens/clanevents/cup/ClanCupPopupTopClans.h"

#include <ranges>

#include "state/clanevents/ClanCupApiManager.h"
#include "state/player/PlayerData.h"

namespace
{
constexpr size_t ShownClans = 10;
}

void ClanCupPopupTopClans::SetupTopClansByObjective(ObjectiveType type, const std::string &objective)
{
    ActiveObjectiveType = type;
    ActiveObjective = objective;
    Log::Info("Setting up top clans for objective: " + objective + " - " + EnumName(type));
    Refresh();
}

void ClanCupPopupTopClans::ResetState()
{
    ClanCupTab::ResetState();
    topClans = {};
}

/// Requests the best clans in all objectives, so that selecting another objective needs no request.
Routine<bool> ClanCupPopupTopClans::Fetch(bool previousCup)
{
    Log::Info("Loading top clans for objective: " + ActiveObjective + " - " + EnumName(ActiveObjectiveType) +
              ". Viewing previous cup: " + (previousCup ? "True" : "False"));
    auto received =
        co_await ClanCupApiManager::GetTopClans(EnumName(PlayerData::Instance().GameMode), previousCup);
    // If the request fails, the lists that were loaded before stay in place.
    if (received)
        topClans = std::move(*received);
    else
        Log::Error("GetTopClans returned null");
    co_return received.has_value();
}

void ClanCupPopupTopClans::Refresh()
{
    // The type must match the objective: a speed objective is searched for only among the times.
    if (ActiveObjectiveType == ObjectiveType::CombatSpeed)
        Show(topClans.TopTimeClans, [this](ClanCupStandingEntry &entry, const TimeBasedStanding &standing) {
            entry.SetupTimeBasedWithClanName(standing, ActiveObjective);
        });
    else
        Show(topClans.TopScoreClans, [this](ClanCupStandingEntry &entry, const ScoreBasedStanding &standing) {
            entry.SetupGlobalRanking(ActiveObjective, standing.ClanName, standing.Rank, standing.Score,
                                     ActiveObjectiveType);
        });
}

// Works for both kinds of lists, as long as their elements have `Objective` and `Standings`.
template<class TopClans, class Fill>
void ClanCupPopupTopClans::Show(const std::vector<TopClans> &objectives, Fill fill)
{
    const auto found = std::ranges::find(objectives, ActiveObjective, &TopClans::Objective);
    if (found == objectives.end() || found->Standings.empty()) {
        Log::Info("No top clans found for objective: " + ActiveObjective);
        // Hides the rows, which would otherwise still show the previous objective.
        return entries.Show(0);
    }
    // Of 25 standings the first 10 are shown; of 4, all 4.
    entries.Fill(found->Standings | std::views::take(ShownClans), fill);
}
