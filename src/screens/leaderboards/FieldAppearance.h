#pragma once

#include <cstdint>
#include <string>

#include "data/leaderboards/LeaderboardFields.h"

class Widget;

/// Icons and names of the leaderboards' fields, such as a skill or the number of defeated bosses.
namespace FieldAppearance
{
/// On the pet leaderboard, a skill has the icon of its pet.
void ShowIcon(Widget &widget, const LeaderboardField &field, LeaderboardEntityType type);
/// Returns the translated name. On the pet leaderboard, a skill has the name of its pet.
std::string NameOf(const LeaderboardField &field, LeaderboardEntityType type);
/// Formats the day on which the maximum experience was reached, as in ` (31/12/2024)`. Empty if it was not
/// reached.
std::string CapDate(std::int64_t ticks);
} // namespace FieldAppearance
