#pragma once

#include "data/PlayerFacts.h"

/// Limits for the items and gold that a player can carry.
namespace InventoryLimits
{
/// The number of all slots, including locked ones.
int SlotCount();
inline bool IsSlot(int slot)
{
    return slot >= 0 && slot < SlotCount();
}
/// The number of slots that the player can use. Each tier of the bank space upgrade adds one.
int UnlockedSlots(const PlayerFacts &player = PlayerFacts::Local());
int MaxStack();
/// The maximum gold of a player or a clan vault.
std::int64_t MaxGold();
/// True if `amount` is positive and can be added to `currentGold` without exceeding the maximum.
bool HasRoomForGold(std::int64_t currentGold, std::int64_t amount);
/// Converts gold from a message, where it is a floating-point number.
std::int64_t ToWholeGold(double gold);
} // namespace InventoryLimits
