#pragma once

#include <functional>
#include <string_view>

#include "data/items/Item.h"

/// Rules for loadouts, a player's named sets of equipment. Shared by client and server.
namespace LoadoutRules
{
/// The number of loadouts, including locked ones. Their indices start at 0.
constexpr int Count = 18;
constexpr int BASE_LOADOUTS = 3; ///< unlocked without upgrades

int CountUnlocked(const PlayerFacts &player = PlayerFacts::Local());
bool IsTooLong(std::string_view name);

/// The task types for which a loadout can be equipped automatically.
std::vector<TaskType> GetTaskTypesForLoadouts();

/// True if the player has equipped exactly these items. A cosmetic variant counts as its plain item.
bool AreEquipped(const std::vector<int> &itemIds, const PlayerFacts &player = PlayerFacts::Local());

/// Returns the items that are neither equipped nor in the inventory.
std::vector<int> FindItemsNoLongerOwned(std::vector<int> itemIds,
                                        const PlayerFacts &player = PlayerFacts::Local());

/// The functions with which `EquipItems` changes the equipment.
struct EquipActions {
    std::function<void(const Item &)> PutOn; ///< for ammunition, equips the whole stack
    std::function<void(EquipmentSlot)> ClearSlot;
};
/// Equips these items and empties all other slots, one slot after the other. Client and server must use the
/// same order, otherwise the removed items end up in different inventory slots. Returns false if a step
/// failed.
bool EquipItems(const std::vector<int> &itemIds, const EquipActions &actions,
                const PlayerFacts &player = PlayerFacts::Local());
} // namespace LoadoutRules
