#pragma once

#include "engine/Routine.h"
#include "messages/ClanCupRecords.h"

/// Clan cup queries to the web API. If a query fails, it logs the error and returns `std::nullopt`; it never
/// throws. All queries except the first also show an error to the player. Each query closes the loading
/// popup, which the caller has to open.
///
/// `gameMode` is the name of a `GameMode`. If year or month are missing, the result covers all years or
/// months.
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

/// The clan's standing in one objective of the cup that ends on `endDate`.
Query<ClanCupObjectiveStanding> GetClanStanding(std::string clanName, std::string gameMode,
                                                std::string objectiveType, DateTime endDate);
Query<ClanStanding> GetClanStanding(std::string gameMode, std::string clanName, std::optional<int> year,
                                    std::optional<int> month);
} // namespace ClanCupApiManager
