#pragma once

#include <cstdint>
#include <optional>

#include "data/Enums.h"

struct Item;

/// The clan credits that a member's actions earn, before the clan's own multiplier. `std::nullopt` if the
/// game settings list no credits for the action.
namespace ClanCreditRules
{
std::optional<int> CreditsForChests(const Item &chest, std::int64_t chests);
/// Applies to refined weapons and to broken gemstones.
std::optional<int> CreditsForRefining(WeaponType grade, std::int64_t times = 1);
} // namespace ClanCreditRules
