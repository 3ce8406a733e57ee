#pragma once

#include <cstdint>
#include <optional>

#include "data/Enums.h"

struct Item;

/// What members' deeds are worth to their clan, in credits, before its modifiers. Nothing for what the
/// settings do not list.
namespace ClanCreditRules
{
std::optional<int> CreditsForChests(const Item &chest, std::int64_t chests);
/// Of weapons, and of gemstones that are broken.
std::optional<int> CreditsForRefining(WeaponType grade, std::int64_t times = 1);
} // namespace ClanCreditRules
