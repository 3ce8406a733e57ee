#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "base/DateTime.h"
#include "data/Enums.h"

/// In what clans compete: scores for tasks done and for bosses killed, and the best time with a boss.
enum class ObjectiveType { Unknown, Skilling, CombatKills, CombatSpeed };

inline constexpr ObjectiveType ObjectiveTypes[] = {ObjectiveType::Skilling, ObjectiveType::CombatKills,
                                                   ObjectiveType::CombatSpeed};

/// The weekly cup among clans.
namespace ClanCup
{
/// The list over all objectives, which is none itself.
inline constexpr std::string_view TotalPoints = "totalPoints";

/// Those of one kind, as the server calls them: `Woodcutting`, `GriffinKills`, `GriffinSpeed`.
const std::vector<std::string> &ObjectivesOf(ObjectiveType type);
std::string ObjectiveFor(PvmStatType boss, ObjectiveType type);

/// `malignant_spider` for `MalignantSpiderKills`: the key of the boss's name, and his picture.
std::string GetCategoryNameFromCombatObjective(std::string_view objective);
/// A raid is completed, while a boss is killed.
bool IsRaid(std::string_view categoryName);

/// The cup ends on Sundays at 16:00 UTC.
DateTime GetNextWeeklyReset(DateTime now);

/// What a clan of that mode earns in one objective, by its rank from the first. Empty when the game data has
/// no such table.
const std::vector<int> &GetCreditRewards(GameMode mode);
/// 0 for a rank that earns nothing.
int GetCreditsForRank(int rank, const std::vector<int> &rewards);
} // namespace ClanCup
