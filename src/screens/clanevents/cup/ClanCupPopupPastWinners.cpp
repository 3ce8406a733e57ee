/*
 * Shows the ranking for one category, from the cache if possible and otherwise from a request.
 * `SetupTopClansByCategory` stores the choice, draws what is known and starts `Load` if nothing is
 * cached. `Load` adds its result to the cache and draws again, and `Refresh` reads only the entry
 * for the current choice.
 */
#include "screens/clanevents/cup/ClanCupPopupPastWinners.h"

#include "engine/GameTime.h"
#include "state/clanevents/ClanCupApiManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

namespace
{
constexpr int MaxClans = 100;

std::string OwnGameMode()
{
    return EnumName(PlayerData::Instance().GameMode);
}
} // namespace

ClanCupPopupPastWinners::ClanCupPopupPastWinners(ViewModel *parent) : ViewModel(parent)
{
    KeepFresh([this] { Refresh(); });
}

void ClanCupPopupPastWinners::SetupTopClansByCategory(ObjectiveType type, const std::string &objective)
{
    ActiveObjectiveType = type;
    ActiveObjective = objective;
    const auto end = ClanCup::GetNextWeeklyReset(GameTime::Now());
    // `exchange` stores the new end and returns the old one, so the cache is emptied once when the
    // next cup begins.
    if (std::exchange(cupEnd, end) != end)
        cachedTopClans.clear();
    // Without a cached ranking this removes the rows of the previous category while the request
    // runs.
    Refresh();
    // `Load` takes its strings by value, because it can still be running when the reference
    // `objective` is no longer valid.
    if (!FindActive())
        Start(Load(OwnGameMode(), objective));
}

/// Requests the best clans of a category. The response is cached even if the player has selected another
/// category in the meantime.
Routine<> ClanCupPopupPastWinners::Load(std::string gameMode, std::string category)
{
    Popups::ShowLoading();
    auto clans = co_await ClanCupApiManager::GetCategoryLeaderboard(gameMode, category, {}, {}, MaxClans);
    // Neither a missing nor an empty response is cached, so choosing the category again sends a
    // new request.
    if (!clans)
        co_return;
    Log::Info("Loaded " + std::to_string(clans->size()) + " top clans for " + category);
    if (clans->empty())
        co_return Popups::ShowError("clan_cup_standings_api_fail");
    cachedTopClans[{gameMode, category}] = std::move(*clans);
    // Draws the current choice, which may differ from the category that has just arrived.
    Refresh();
}

const std::vector<ClanCategoryStanding> *ClanCupPopupPastWinners::FindActive() const
{
    const auto found = cachedTopClans.find({OwnGameMode(), ActiveObjective});
    return found == cachedTopClans.end() ? nullptr : &found->second;
}

void ClanCupPopupPastWinners::Refresh()
{
    const auto *clans = FindActive();
    // The rank is the position in the response: the first clan gets 1, the second 2.
    int rank = 0;
    entries.Fill(clans ? *clans : std::vector<ClanCategoryStanding>(), [&](ClanCupStandingEntry &entry,
                                                                           const ClanCategoryStanding &clan) {
        entry.SetupGlobalRanking(ActiveObjective, clan.ClanName, ++rank, clan.Points, ActiveObjectiveType);
    });
    entries.Show(std::min<size_t>(entries.Size(), MaxClans));
}
