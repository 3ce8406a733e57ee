/*
 * Works out which loadouts a player can use and compares or changes the equipment to match one.
 * The functions keep no state: they read the player through `PlayerFacts`, and `EquipItems` makes
 * its changes through the caller's `EquipActions`. It then uses `AreEquipped` to find out whether
 * the changes worked.
 */
#include "data/loadouts/LoadoutRules.h"

#include <algorithm>

#include "base/Utf8.h"
#include "data/items/ItemDatabase.h"

int LoadoutRules::CountUnlocked(const PlayerFacts &player)
{
    // With 4 owned tiers this gives 3 + 4 = 7; with 20 it stops at 18.
    return std::min(Count, BASE_LOADOUTS + player.GetOwnedTierCount(UpgradeType::upgrade_loadouts));
}

/// Counts in UTF-16 code units like the server, so an emoji counts as two.
bool LoadoutRules::IsTooLong(std::string_view name)
{
    constexpr int maxLength = 30;
    int length = 0;
    for (const auto character : Utf8::ToCodePoints(name))
        length += character > 0xffff ? 2 : 1;
    return length > maxLength;
}

std::vector<TaskType> LoadoutRules::GetTaskTypesForLoadouts()
{
    std::vector<TaskType> types;
    for (const auto &member : MembersOf<TaskType>().All())
        if (const auto type = TaskType(member.value); type != TaskType::None && type != TaskType::Combat)
            types.push_back(type);
    return types;
}

bool LoadoutRules::AreEquipped(const std::vector<int> &itemIds, const PlayerFacts &player)
{
    // Equal counts rule out extra equipment, provided that `itemIds` contains no duplicates.
    return itemIds.size() == player.GetEquippedItemIds().size() &&
           std::ranges::all_of(itemIds, [&](int itemId) { return player.ItemIsEquipped(itemId, true); });
}

std::vector<int> LoadoutRules::FindItemsNoLongerOwned(std::vector<int> itemIds, const PlayerFacts &player)
{
    // Removes what the player still has, so that the missing items remain.
    std::erase_if(itemIds, [&](int itemId) {
        return player.GetItemAmount(itemId) > 0 || player.ItemIsEquipped(itemId, true);
    });
    return itemIds;
}

bool LoadoutRules::EquipItems(const std::vector<int> &itemIds, const EquipActions &actions,
                              const PlayerFacts &player)
{
    const auto items = ItemDatabase::GetItems(itemIds);
    for (const auto &member : MembersOf<EquipmentSlot>().All()) {
        const auto slot = EquipmentSlot(member.value);
        if (slot == EquipmentSlot::None)
            continue;
        // Takes the first item for the slot. A second one for the same slot is not put on, and the
        // final check then returns false.
        const auto wanted = std::ranges::find(items, slot, &Item::EquipmentSlot);
        if (wanted == items.end())
            actions.ClearSlot(slot);
        else if (!player.ItemIsEquipped((*wanted)->ItemId, true))
            actions.PutOn(**wanted);
    }
    // The actions return nothing, so success is read from the resulting equipment.
    return AreEquipped(itemIds, player);
}
