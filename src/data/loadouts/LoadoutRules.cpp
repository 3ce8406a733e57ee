#include "data/loadouts/LoadoutRules.h"

#include <algorithm>
#include <optional>

#include "base/Utf8.h"
#include "data/inventory/WornItems.h"
#include "data/items/ItemDatabase.h"
#include "data/items/Successors.h"

namespace
{
/// Returns the plain item if the player owns it, otherwise an owned cosmetic variant.
std::optional<int> FindOwnedVariant(const Item &plain, const PlayerFacts &player)
{
    const auto isOwned = [&](int id) {
        return player.GetItemAmount(id) > 0 || player.ItemIsEquipped(id, true);
    };
    if (isOwned(plain.ItemId))
        return plain.ItemId;
    if (plain.EffectItemIds)
        for (const auto &[variantId, effect] : *plain.EffectItemIds)
            if (isOwned(variantId))
                return variantId;
    return {};
}

/// Returns the item's id if the player owns it. Otherwise returns an owned cosmetic variant, or an owned item
/// that the item can become, for example by refining.
std::optional<int> FindOwned(int itemId, const PlayerFacts &player)
{
    if (player.GetItemAmount(itemId) > 0 || player.ItemIsEquipped(itemId, true))
        return itemId;
    const auto *item = ItemDatabase::FindItem(itemId);
    if (!item)
        return {};
    std::vector versions = {&item->GetNonEnchantedItem()}; // closest versions first
    for (size_t i = 0; i < versions.size(); ++i) {
        if (i == 0 || HasLevelFor(*versions[i], player))
            if (const auto owned = FindOwnedVariant(*versions[i], player))
                return owned;
        for (const auto *successor : FindSuccessors(*versions[i]))
            if (std::ranges::find(versions, successor) == versions.end())
                versions.push_back(successor);
    }
    return {};
}
} // namespace

int LoadoutRules::CountUnlocked(const PlayerFacts &player)
{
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
    return itemIds.size() == player.GetEquippedItemIds().size() &&
           std::ranges::all_of(itemIds, [&](int itemId) { return player.ItemIsEquipped(itemId, true); });
}

std::vector<int> LoadoutRules::FindOwnedVersions(std::vector<int> itemIds, const PlayerFacts &player)
{
    for (int &itemId : itemIds)
        itemId = FindOwned(itemId, player).value_or(itemId);
    return itemIds;
}

std::vector<int> LoadoutRules::FindItemsNoLongerOwned(std::vector<int> itemIds, const PlayerFacts &player)
{
    std::erase_if(itemIds, [&](int itemId) { return FindOwned(itemId, player).has_value(); });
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
        const auto wanted = std::ranges::find(items, slot, &Item::EquipmentSlot);
        if (wanted == items.end())
            actions.ClearSlot(slot);
        else if (!player.ItemIsEquipped((*wanted)->ItemId, true))
            actions.PutOn(**wanted);
    }
    return AreEquipped(itemIds, player);
}
