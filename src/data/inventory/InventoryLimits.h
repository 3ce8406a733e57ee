#pragma once

#include "data/PlayerFacts.h"

/// How much a player can carry.
namespace InventoryLimits
{
/// Locked or not.
int SlotCount();
inline bool IsSlot(int slot)
{
    return slot >= 0 && slot < SlotCount();
}
/// Those that every player has, and one for each tier of bank space.
int UnlockedSlots(const PlayerFacts &player = PlayerFacts::Local());
int MaxStack();
/// What a purse or a vault can hold.
std::int64_t MaxGold();
/// All of the amount or nothing: gold is never cut off at its limit.
bool HasRoomForGold(std::int64_t held, std::int64_t amount);
/// Gold travels as a decimal number and is kept in whole coins.
std::int64_t ToWholeGold(double gold);
} // namespace InventoryLimits
