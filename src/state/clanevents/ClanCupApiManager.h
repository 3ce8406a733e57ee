#pragma once

#include "engine/Routine.h"
#include "messages/ClanCupRecords.h"

/// Clan cup queries to the web API. A failed query logs the error and returns `std::nullopt`; it never
/// throws. All queries except `GetClanStandingsForAllObjectives` also show an error to the player. The caller
/// has to open the loading popup, and each query closes it.
///
/// `gameMode` is the name of a `GameMode`. Without a year or month, the result covers all years or months.
namespace ClanCupApiManager
{
template<class Response>
using Query = Routine<std::optional<Response>>;

Query<std::vector<ClanCupObjectiveStanding>>
GetClanStandingsForAllObjectives(std::string clanName, std::string gameMode, bool previousCup);
Query<ClanCupTopClans> GetTopClans(std::string gameMode, bool previousCup);

Query<std::vector<ClanCategoryStanding>> GetOverallLeaderboard(std::string gameMode, std::optional<int> year,
                                                               std::optional<int> month, int limit);
Query<std::vector<ClanCategoryStanding>> GetCategoryLeaderboard(std::string gameMode, std::string category,
                                                                std::optional<int> year,
                                                                std::optional<int> month, int limit);

/// The clan's rank and points in one objective of the clan cup that ends on `endDate`.
Query<ClanCupObjectiveStanding> GetClanStanding(std::string clanName, std::string gameMode,
                                                std::string objectiveType, DateTime endDate);
Query<ClanStanding> GetClanStanding(std::string gameMode, std::string clanName, std::optional<int> year,
                                    std::optional<int> month);
} // namespace ClanCupApiManager
