#pragma once

#include <cstdint>
#include <optional>

#include "data/Enums.h"

struct Item;

/// The clan credits for actions of a member, before the clan's multiplier. `std::nullopt` if the game
/// settings define no credits for the action.
namespace ClanCreditRules
{
std::optional<int> CreditsForChests(const Item &chest, std::int64_t count);
/// The credits for refining weapons to this grade, such as `Refined`, or for breaking gemstones.
std::optional<int> CreditsForRefining(WeaponType grade, std::int64_t count = 1);
} // namespace ClanCreditRules
