#pragma once

#include <cstdint>
#include <string>

#include "data/leaderboards/LeaderboardFields.h"

class Widget;

/// How leaderboards show a field and what somebody has reached in it.
namespace FieldLook
{
/// Its picture. The skills of pets have that of the pet.
void ShowIcon(Widget &widget, const LeaderboardField &field, LeaderboardEntityType type);
/// In the player's language; the pet's for a skill of pets.
std::string NameOf(const LeaderboardField &field, LeaderboardEntityType type);
/// ` (31/12/2024)`: the day on which there was no more to gain. Empty for never.
std::string CapDate(std::int64_t ticks);
} // namespace FieldLook
