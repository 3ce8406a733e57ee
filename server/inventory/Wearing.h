#pragma once

#include "server/Player.h"
#include "server/Refusal.h"

/// Moves items between a player's inventory and what he wears, slot for slot as his client does.
namespace Wearing
{
/// The amount counts for ammunition only.
Refusal PutOn(Player &player, int itemId, int amount);
Refusal TakeOff(Player &player, int itemId);
} // namespace Wearing
