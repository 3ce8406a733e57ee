#include <algorithm>

#include "base/Log.h"
#include "base/Record.h"
#include "data/inventory/InventoryLimits.h"
#include "messages/AccountMessages.h"
#include "state/inventory/PlayerInventory.h"

namespace
{
/// Parses an inventory slot. Returns `std::nullopt` for an empty slot. Removes JSON fields with the value
/// null, because they mean the same as missing ones.
std::optional<NetworkInventoryItem> ReadStack(Json element)
{
    if (auto *fields = element.if_object())
        for (auto field = fields->begin(); field != fields->end();)
            field = field->value().is_null() ? fields->erase(field) : field + 1;
    return ReadRecord<std::optional<NetworkInventoryItem>>(element);
}

/// Calls `action` with each item and its amount. If one list is longer than the other, ignores the extra
/// entries.
void ForEachItem(const std::vector<int> &itemIds, const std::vector<int> &amounts, auto action)
{
    for (size_t i = 0; i < std::min(itemIds.size(), amounts.size()); ++i)
        action(ItemDatabase::GetItem(itemIds[i]), amounts[i]);
}

void ApplyOfflineProgress(PlayerInventory &inventory, const SkillingOfflineProgressNetwork &progress)
{
    // If the player has received no items, the inventory in the login data is already up to date.
    if (progress.ReceivedItemIds.empty() || progress.ReceivedItemAmounts.empty())
        return;
    ForEachItem(progress.ItemsLost, progress.ItemsLostAmounts,
                [&](const Item &item, int amount) { inventory.RemoveItem(item, amount); });
    ForEachItem(progress.ReceivedItemIds, progress.ReceivedItemAmounts,
                [&](const Item &item, int amount) { inventory.AddItem(item, amount, true); });
}
} // namespace

void PlayerInventory::Setup(const LoginDataMessage &snapshot)
{
    Prediction.Reset();
    initialized = true;
    LoadGold(InventoryLimits::ToWholeGold(snapshot.Gold));
    if (!snapshot.InventoryJson.empty()) {
        try {
            LoadStacks(snapshot.InventoryJson);
        } catch (const std::exception &) {
            Log::Info("Exception deserializing inventory. Probably using old format - that's fine.");
        }
        Log::Info("Inventory deserialized.");
    }
    if (snapshot.SkillingOfflineProgress)
        ApplyOfflineProgress(*this, *snapshot.SkillingOfflineProgress);
    TriggerInventoryUpdate();
}

void PlayerInventory::LoadStacks(const std::string &inventoryJson)
{
    const auto json = ParseJson(inventoryJson);
    for (int slot = 0; const auto &element : json.as_array()) {
        const auto stack = ReadStack(element);
        if (stack && stack->ItemId == ItemDatabase::GOLD_ITEM_ID)
            LoadGold(stack->Amount);
        else if (stack && !InventoryLimits::IsSlot(slot))
            throw std::out_of_range("A stack lies beyond the last slot");
        else if (stack)
            Prediction.ApplyServerChange([&](Belongings &belongings) {
                belongings.Inventory.Put(
                    slot, ItemStack{ItemDatabase::GetItem(stack->ItemId).ItemId, stack->Amount});
            });
        ++slot;
    }
}

void PlayerInventory::LoadGold(std::int64_t amount)
{
    if (amount <= 0)
        return;
    // Does not use `AddGold`, because the server's amount can be above the gold limit.
    Prediction.ApplyServerChange([&](Belongings &belongings) { belongings.Gold += amount; });
    RaiseGoldEvents(amount, false);
}
