#include "state/inventory/PlayerInventory.h"

#include <algorithm>

#include "base/Log.h"
#include "data/inventory/InventoryLimits.h"
#include "state/account/Achievements.h"
#include "state/combat/BossKeyManager.h"
#include "state/combat/CombatStateManager.h"
#include "ui/popups/Popups.h"

using ItemDatabase::GOLD_ITEM_ID;

int PlayerInventory::GetSlotCount()
{
    return InventoryLimits::SlotCount();
}

int PlayerInventory::GetUnlockedInventorySpace()
{
    return InventoryLimits::UnlockedSlots();
}

bool PlayerInventory::ContainsAnyOfItems(const std::vector<int> &itemIds) const
{
    return std::ranges::any_of(itemIds, [this](int itemId) { return ContainsItem(itemId); });
}

bool PlayerInventory::CanAddItem(const Item &item, std::int64_t amount, bool showFailureReasonPopup) const
{
    if (amount <= 0)
        return false;
    if (BossKeyManager::ItemIsBossKey(item.ItemId))
        Achievements::Unlock(AchievementType::ReceiveBossKey);
    if (Prediction.Current().CanAddItem(item.ItemId, amount, PlayerFacts::Local()))
        return true;
    if (item.ItemId == GOLD_ITEM_ID)
        Log::Error("Can't add gold, max gold would be reached");
    else if (ContainsItem(item) || !IsFull())
        Log::Error("Can't add item, would reach cap");
    else if (showFailureReasonPopup)
        Popups::ShowError("inventory_is_full2");
    return false;
}

bool PlayerInventory::CanAddItems(const std::vector<const Item *> &items) const
{
    std::vector<ItemStack> stacks;
    for (const auto *item : items)
        stacks.push_back({item->ItemId, 1});
    return Slots().HasRoomFor(stacks, GetUnlockedInventorySpace());
}

bool PlayerInventory::AddItem(const Item &item, std::int64_t amount, bool animate)
{
    const auto add = [&](Belongings &belongings) {
        return belongings.AddItem(item.ItemId, amount, PlayerFacts::Local());
    };
    const bool isAdded = ApplyChange({item.ItemId, amount}, add, animate);
    if (!isAdded)
        CanAddItem(item, amount); // Logs the reason.
    return isAdded;
}

void PlayerInventory::RemoveItem(const Item &item, std::int64_t amount)
{
    const auto remove = [&](Belongings &belongings) { return belongings.RemoveItem(item.ItemId, amount); };
    if (amount > 0 && !ApplyChange({item.ItemId, -amount}, remove))
        Log::Info("Item not found");
}

void PlayerInventory::AddGold(std::int64_t amount, bool animate)
{
    const auto add = [&](Belongings &belongings) {
        return belongings.AddItem(GOLD_ITEM_ID, amount, PlayerFacts::Local());
    };
    ApplyChange({GOLD_ITEM_ID, amount}, add, animate);
}

void PlayerInventory::RemoveGold(std::int64_t amount)
{
    Prediction.ApplyServerChange([&](Belongings &belongings) { belongings.Gold -= amount; });
    TriggerInventoryUpdate();
}

void PlayerInventory::ResetGold()
{
    RemoveGold(Gold());
}

void PlayerInventory::Apply(const ItemExchange &exchange)
{
    ItemExchange applied;
    Prediction.ApplyServerChange(
        [&](Belongings &belongings) { applied = belongings.Apply(exchange, PlayerFacts::Local()); });
    for (const auto &change : applied)
        RaiseEvents(change, true);
}

bool PlayerInventory::ApplyChange(const ItemChange &change,
                                  const std::function<bool(Belongings &)> &makeChange, bool animate)
{
    bool isPossible = false;
    Prediction.ApplyServerChange([&](Belongings &belongings) { isPossible = makeChange(belongings); });
    if (isPossible)
        RaiseEvents(change, animate);
    return isPossible;
}

void PlayerInventory::RaiseEvents(const ItemChange &change, bool animate)
{
    const auto &item = ItemDatabase::GetItem(change.ItemId);
    const bool isGold = change.ItemId == GOLD_ITEM_ID;
    if (change.Amount > 0)
        return isGold ? RaiseGoldEvents(change.Amount, animate)
                      : RaiseItemEvents(item, change.Amount, animate);
    TriggerInventoryUpdate();
    if (!isGold)
        OnItemRemoved(item, -change.Amount);
}

void PlayerInventory::RaiseItemEvents(const Item &item, std::int64_t amount, bool animate)
{
    if (BossKeyManager::ItemIsBossKey(item.ItemId))
        Achievements::Unlock(AchievementType::ReceiveBossKey);
    OnItemReceived(item, amount, animate);
    TriggerInventoryUpdate();
    if (GetItemAmount(item.ItemId) != amount)
        return; // The player already had this item. A pet adds to the same stack every few seconds.
    OnNewItemAddedToInventory(item);
    if (CombatStateManager::Instance().IsInCombat() && IsFull())
        Popups::ShowLocalized("combat_inventory_is_full_warning");
}

void PlayerInventory::RaiseGoldEvents(std::int64_t amount, bool animate)
{
    TriggerInventoryUpdate();
    OnItemReceived(ItemDatabase::GetItem(GOLD_ITEM_ID), amount, animate);
    if (Gold() >= 1'000'000)
        Achievements::Unlock(AchievementType::MillionGold);
    if (Gold() >= 1'000'000'000)
        Achievements::Unlock(AchievementType::BillionGold);
}

void PlayerInventory::TriggerInventoryUpdate()
{
    isUpdateDue = true;
    if (!Prediction.ExcludesPendingActions()) // Otherwise subscribers would see the inventory without them.
        RaiseUpdateEvent();
}

void PlayerInventory::RaiseUpdateEvent()
{
    if (!std::exchange(isUpdateDue, false))
        return;
    ++updateCount;
    OnInventoryUpdated();
}

void PlayerInventory::HandleItemSlotSwap(int fromSlot, int toSlot)
{
    if (!InventoryLimits::IsSlot(fromSlot) || !InventoryLimits::IsSlot(toSlot))
        return Log::Error("Can't swap the inventory slots " + std::to_string(fromSlot) + " and " +
                          std::to_string(toSlot));
    const auto *from = GetSlot(fromSlot).Item;
    const auto *to = GetSlot(toSlot).Item;
    Prediction.ApplyServerChange(
        [&](Belongings &belongings) { belongings.Inventory.Swap(fromSlot, toSlot); });
    TriggerInventoryUpdate();
    OnItemSlotsSwapped(from, to);
}

void PlayerInventory::AutoSortInventory(const std::vector<ItemCategory> &orderedCategories)
{
    Prediction.ApplyServerChange(
        [&](Belongings &belongings) { belongings.Inventory.Sort(orderedCategories); });
    OnInventoryAutoSorted();
}
