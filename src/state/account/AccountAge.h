#pragma once

struct Item;

/// Limits for new accounts.
namespace AccountAge
{
/// Whether the account is old enough to give this item away. Shows an error if not.
bool AllowsGivingAway(const Item &item);
} // namespace AccountAge
