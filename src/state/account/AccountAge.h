#pragma once

struct Item;

namespace AccountAge
{
/// Whether the account is old enough to give this item to other players. Shows an error if it is too new.
bool CheckCanGiveAway(const Item &item);
} // namespace AccountAge
