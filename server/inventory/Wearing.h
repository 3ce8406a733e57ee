#pragma once

#include <optional>

#include "messages/ErrorType.h"
#include "server/Player.h"

/// Moves items between a player's inventory and what he wears, slot for slot as his client does.
namespace Wearing
{
/// Nothing for what was carried out. `InventoryMismatch` is no mere refusal: the client's copy has drifted.
using Refusal = std::optional<ErrorType>;

/// The amount counts for ammunition only.
Refusal PutOn(Player &player, int itemId, int amount);
Refusal TakeOff(Player &player, int itemId);
} // namespace Wearing
