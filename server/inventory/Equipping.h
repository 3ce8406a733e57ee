#pragma once

#include "server/Player.h"
#include "server/RequestError.h"

/// Moves items between a player's inventory and equipment. They get the same slots as on the client.
namespace Equipping
{
/// Equips an item from the inventory. `amount` is only used for ammunition.
RequestError PutOn(Player &player, int itemId, int amount);
RequestError TakeOff(Player &player, int itemId);
} // namespace Equipping
