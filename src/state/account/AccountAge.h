#pragma once

struct Item;

/// How long the player has had his account.
namespace AccountAge
{
/// Says so when he has not had it long enough to give the item away.
bool AllowsGivingAway(const Item &item);
} // namespace AccountAge
