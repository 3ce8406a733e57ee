#pragma once

#include "engine/Routine.h"
#include "messages/ClanCupRecords.h"

/// The web queries about the clan cup. Each logs what it asks for and what goes wrong, closes the loading
/// popup that its caller has opened, and answers nothing when it fails; none throws. All but the first tell
/// the player of a failure, too.
///
/// `gameMode` is the name of a GameMode. Without a year or a month, those of all time count.
namespace ClanCupApiManager
{
template<class Answer>
using Query = Routine<std::optional<Answer>>;

Query<std::vector<ClanCupObjectiveStanding>>
GetClanStandingsForAllObjectives(std::string clanName, std::string gameMode, bool previousCup);
Query<ClanCupTopClans> GetTopClans(std::string gameMode, bool previousCup);

Query<std::vector<ClanCategoryStanding>> GetOverallLeaderboard(std::string gameMode, std::optional<int> year,
                                                               std::optional<int> month, int limit);
Query<std::vector<ClanCategoryStanding>> GetCategoryLeaderboard(std::string gameMode, std::string category,
                                                                std::optional<int> year,
                                                                std::optional<int> month, int limit);

/// In one objective of the cup that ends on that day.
Query<ClanCupObjectiveStanding> GetClanStanding(std::string clanName, std::string gameMode,
                                                std::string objectiveType, DateTime endDate);
Query<ClanStanding> GetClanStanding(std::string gameMode, std::string clanName, std::optional<int> year,
                                    std::optional<int> month);
} // namespace ClanCupApiManager
