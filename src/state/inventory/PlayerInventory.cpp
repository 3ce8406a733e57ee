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
    if (item.ItemId == GOLD_ITEM_ID) {
        const bool fits = InventoryLimits::HasRoomForGold(Gold(), amount);
        if (!fits)
            Log::Error("Can't add gold, max gold would be reached");
        return fits;
    }
    if (BossKeyManager::ItemIsBossKey(item.ItemId))
        Achievements::Unlock(AchievementType::ReceiveBossKey);
    if (Slots().HasRoomFor(item.ItemId, amount, GetUnlockedInventorySpace()))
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
    return Slots().HasRoomFor(stacks, GetUnlockedInventorySpace());
}

void PlayerInventory::AddItem(const Item &item, std::int64_t amount, bool animate)
{
    if (item.ItemId == GOLD_ITEM_ID)
        return AddGold(amount, animate);
    if (!CanAddItem(item, amount))
        return;
    Shared.Change([&](Belongings &his) { his.Slots.Add(item.ItemId, int(amount)); });
    TellOfItem(item, amount, animate);
}

void PlayerInventory::TellOfItem(const Item &item, std::int64_t amount, bool animate)
{
    OnItemReceived(item, amount, animate);
    TriggerInventoryUpdate();
    if (GetItemAmount(item.ItemId) == amount)
        OnNewItemAddedToInventory(item);
    if (CombatStateManager::Instance().IsInCombat() && IsFull())
        Popups::ShowLocalized("combat_inventory_is_full_warning");
}

bool PlayerInventory::AddIfItFits(const Item &item, std::int64_t amount)
{
    const bool fits = CanAddItem(item, amount);
    if (fits)
        AddItem(item, amount, true);
    return fits;
}

void PlayerInventory::RemoveItem(const Item &item, std::int64_t amount)
{
    if (item.ItemId == GOLD_ITEM_ID)
        return RemoveGold(amount);
    if (!ContainsItem(item))
        return Log::Info("Item not found");
    Shared.Change([&](Belongings &his) { his.Slots.Remove(item.ItemId, amount); });
    TriggerInventoryUpdate();
    OnItemRemoved(item, amount);
}

void PlayerInventory::AddGold(std::int64_t amount, bool animate)
{
    if (InventoryLimits::HasRoomForGold(Gold(), amount))
        ReceiveGold(amount, animate);
}

void PlayerInventory::ReceiveGold(std::int64_t amount, bool animate)
{
    Shared.Change([&](Belongings &his) { his.Gold += amount; });
    TellOfGold(amount, animate);
}

void PlayerInventory::TellOfGold(std::int64_t amount, bool animate)
{
    TriggerInventoryUpdate();
    OnItemReceived(ItemDatabase::GetItem(GOLD_ITEM_ID), amount, animate);
    if (Gold() >= 1'000'000)
        Achievements::Unlock(AchievementType::MillionGold);
    if (Gold() >= 1'000'000'000)
        Achievements::Unlock(AchievementType::BillionGold);
}

void PlayerInventory::RemoveGold(std::int64_t amount)
{
    Shared.Change([&](Belongings &his) { his.Gold -= amount; });
    TriggerInventoryUpdate();
}

void PlayerInventory::TellOfDeed(int itemId, std::int64_t change)
{
    const auto &item = ItemDatabase::GetItem(itemId);
    if (change > 0)
        return itemId == GOLD_ITEM_ID ? TellOfGold(change, true) : TellOfItem(item, change, true);
    TriggerInventoryUpdate();
    if (itemId != GOLD_ITEM_ID)
        OnItemRemoved(item, -change);
}

void PlayerInventory::ResetGold()
{
    RemoveGold(Gold());
}

void PlayerInventory::TriggerInventoryUpdate()
{
    isUpdateDue = true;
    if (!Shared.AreAsTold()) // else whoever hears of it would miss what he has done himself
        TellOfUpdate();
}

void PlayerInventory::TellOfUpdate()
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
    Shared.Change([&](Belongings &his) { his.Slots.Swap(fromSlot, toSlot); });
    TriggerInventoryUpdate();
    OnItemSlotsSwapped(from, to);
}

void PlayerInventory::AutoSortInventory(const std::vector<ItemCategory> &orderedCategories)
{
    Shared.Change([&](Belongings &his) { his.Slots.Sort(orderedCategories); });
    OnInventoryAutoSorted();
}
