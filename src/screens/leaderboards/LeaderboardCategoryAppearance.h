#pragma once

#include <cstdint>
#include <string>

#include "data/leaderboards/LeaderboardFields.h"

class Widget;

/// Icons and names of the leaderboards' categories, such as a skill or the number of defeated bosses.
namespace LeaderboardCategoryAppearance
{
/// Shows the category's icon. On the pet leaderboard, a skill has the icon of its pet.
void ShowIcon(Widget &widget, const LeaderboardField &category, LeaderboardEntityType type);
/// Returns the category's translated name. On the pet leaderboard, a skill has the name of its pet.
std::string NameOf(const LeaderboardField &category, LeaderboardEntityType type);
/// Returns the day on which the maximum experience was reached, for example ` (31/12/2024)`. Returns an empty
/// text if it was not reached.
std::string CapDate(std::int64_t ticks);
} // namespace LeaderboardCategoryAppearance
