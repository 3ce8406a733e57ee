#include "state/inventory/PlayerInventory.h"

#include <algorithm>
#include <set>

#include "base/Log.h"
#include "data/inventory/InventoryLimits.h"
#include "messages/CombatMessages.h"
#include "session/Requests.h"
#include "state/account/Achievements.h"
#include "state/combat/BossKeyManager.h"
#include "state/combat/CombatStateManager.h"
#include "state/combat/FightManager.h"
#include "ui/popups/Popups.h"

using ItemDatabase::GOLD_ITEM_ID;

namespace
{
/// What he has eaten to the last piece keeps its place on the server until that has read of it.
std::set<int> FindEaten(const ItemSlots &slots)
{
    std::set<int> eaten;
    for (const auto &meal : Requests::Unanswered<EatMessage>())
        if (!slots.Contains(meal.ItemId))
            eaten.insert(meal.ItemId);
    return eaten;
}
} // namespace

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

std::int64_t PlayerInventory::GetItemAmount(int itemId) const
{
    return itemId == GOLD_ITEM_ID ? gold : slots.AmountOf(itemId);
}

bool PlayerInventory::CanAddItem(const Item &item, std::int64_t amount, bool showFailureReasonPopup) const
{
    if (amount <= 0)
        return false;
    if (item.ItemId == GOLD_ITEM_ID) {
        const bool fits = InventoryLimits::HasRoomForGold(gold, amount);
        if (!fits)
            Log::Error("Can't add gold, max gold would be reached");
        return fits;
    }
    if (BossKeyManager::ItemIsBossKey(item.ItemId))
        Achievements::Unlock(AchievementType::ReceiveBossKey);
    if (slots.HasRoomFor(item.ItemId, amount, GetUnlockedInventorySpace()))
        return true;
    if (ContainsItem(item) || !IsFull())
        Log::Error("Can't add item, would reach cap");
    else if (showFailureReasonPopup)
        Popups::Refuse("inventory_is_full2");
    return false;
}

bool PlayerInventory::CanAddItems(const std::vector<const Item *> &items) const
{
    std::vector<ItemStack> stacks;
    for (const auto *item : items)
        stacks.push_back({item->ItemId, 1});
    return slots.HasRoomFor(stacks, GetUnlockedInventorySpace());
}

void PlayerInventory::AddItem(const Item &item, std::int64_t amount, bool animate)
{
    if (item.ItemId == GOLD_ITEM_ID)
        return AddGold(amount, animate);
    if (!CanAddItem(item, amount)) {
        OnLackOfRoom();
        if (!CanAddItem(item, amount))
            return;
    }
    const bool isNew = !ContainsItem(item);
    slots.Add(item.ItemId, int(amount));
    OnItemReceived(item, amount, animate);
    TriggerInventoryUpdate();
    if (isNew)
        OnNewItemAddedToInventory(item);
    if (CombatStateManager::Instance().IsInCombat() && IsFull())
        Popups::ShowLocalized("combat_inventory_is_full_warning");
}

bool PlayerInventory::AddIfItFits(const Item &item, std::int64_t amount)
{
    const auto hasRoom = [&] {
        const bool takesPlace = item.ItemId != GOLD_ITEM_ID && !ContainsItem(item);
        return CanAddItem(item, amount) &&
               (!takesPlace || GetFreeInventorySpace() > std::ssize(FindEaten(slots)));
    };
    if (!hasRoom())
        OnLackOfRoom();
    const bool fits = hasRoom();
    if (fits)
        AddItem(item, amount, true);
    return fits;
}

void PlayerInventory::RemoveItem(const Item &item, std::int64_t amount)
{
    if (item.ItemId == GOLD_ITEM_ID)
        return RemoveGold(amount);
    if (!slots.Remove(item.ItemId, amount))
        return Log::Info("Item not found");
    TriggerInventoryUpdate();
    OnItemRemoved(item, amount);
}

void PlayerInventory::AddGold(std::int64_t amount, bool animate)
{
    if (InventoryLimits::HasRoomForGold(gold, amount))
        ReceiveGold(amount, animate);
}

void PlayerInventory::ReceiveGold(std::int64_t amount, bool animate)
{
    gold += amount;
    TriggerInventoryUpdate();
    OnItemReceived(ItemDatabase::GetItem(GOLD_ITEM_ID), amount, animate);
    if (gold >= 1'000'000)
        Achievements::Unlock(AchievementType::MillionGold);
    if (gold >= 1'000'000'000)
        Achievements::Unlock(AchievementType::BillionGold);
}

void PlayerInventory::RemoveGold(std::int64_t amount)
{
    gold -= amount;
    TriggerInventoryUpdate();
}

void PlayerInventory::ResetGold()
{
    RemoveGold(gold);
}

void PlayerInventory::TriggerInventoryUpdate()
{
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
    slots.Swap(fromSlot, toSlot);
    TriggerInventoryUpdate();
    OnItemSlotsSwapped(from, to);
}

/// What the server has not read by now, it does afterwards.
void PlayerInventory::AutoSortInventory(const std::vector<ItemCategory> &orderedCategories)
{
    auto sorted = slots;
    std::vector<ItemStack> collected;
    for (const int itemId : FightManager::Instance().Loot.UnreadItems())
        if (const int amount = sorted.AmountOf(itemId); sorted.Remove(itemId, amount))
            collected.push_back({itemId, amount});
    const auto eaten = FindEaten(sorted);
    for (const int itemId : eaten)
        sorted.Add(itemId, 1);
    sorted.Sort(orderedCategories);
    for (const int itemId : eaten)
        sorted.Remove(itemId, 1);
    for (const auto &[itemId, amount] : collected)
        sorted.Add(itemId, amount);
    slots = std::move(sorted);
    OnInventoryAutoSorted();
}
