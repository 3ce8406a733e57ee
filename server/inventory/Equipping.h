#pragma once

#include "server/Player.h"
#include "server/RequestError.h"

/// Moves items between a player's inventory and what he wears, slot for slot as his client does.
namespace Equipping
{
/// The amount counts for ammunition only.
RequestError PutOn(Player &player, int itemId, int amount);
RequestError TakeOff(Player &player, int itemId);
} // namespace Equipping
