#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "base/DateTime.h"
#include "data/Enums.h"

/// The kinds of clan cup objectives: number of completed tasks, number of boss kills, and fastest boss kill.
enum class ObjectiveType { Unknown, Skilling, CombatKills, CombatSpeed };

inline constexpr ObjectiveType ObjectiveTypes[] = {ObjectiveType::Skilling, ObjectiveType::CombatKills,
                                                   ObjectiveType::CombatSpeed};

/// Rules of the clan cup, a weekly competition between clans.
namespace ClanCup
{
/// The name of the ranking by total points. It is not an objective itself.
inline constexpr std::string_view TotalPoints = "totalPoints";

/// The server's names of all objectives of this type. For example, `Woodcutting` is a skilling objective,
/// `GriffinKills` counts kills, and `GriffinSpeed` is for the fastest kill.
const std::vector<std::string> &ObjectivesOf(ObjectiveType type);
std::string ObjectiveFor(PvmStatType boss, ObjectiveType type);

/// Returns the category of a combat objective, which is a boss or raid: `malignant_spider` for
/// `MalignantSpiderKills`. The result is also a translation key and the name of a picture.
std::string GetCategoryNameFromCombatObjective(std::string_view objective);
/// True for the name of a raid, false for the name of a boss, such as `malignant_spider`.
bool IsRaid(std::string_view categoryName);

/// Returns the next Sunday, 16:00 UTC.
DateTime GetNextWeeklyReset(DateTime now);

/// The credits that a clan earns in one objective, by rank, starting with the first. Empty if the game data
/// has no rewards for the mode.
const std::vector<int> &GetCreditRewards(GameMode mode);
/// The credits that the clan with this rank earns. Ranks start at 1. Returns 0 for a rank without a reward.
int GetCreditsForRank(int rank, const std::vector<int> &rewards);
} // namespace ClanCup
