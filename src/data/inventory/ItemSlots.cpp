#include "data/inventory/ItemSlots.h"

#include <algorithm>
#include <utility>

#include "data/inventory/InventoryLimits.h"

std::vector<ItemStack> ToKnownStacks(const OrderedMap<int, int> &amounts)
{
    std::vector<ItemStack> known;
    for (const auto &[itemId, amount] : amounts)
        if (ItemDatabase::FindItem(itemId))
            known.push_back({itemId, amount});
    return known;
}

InventoryItem ItemSlots::At(int slot, int unlockedSlots) const
{
    using enum InventorySlotType;
    if (const auto stack = StackIn(slot))
        return {ItemSlot, &ItemDatabase::GetItem(stack->ItemId), stack->Amount, slot};
    return {.SlotType = slot < unlockedSlots ? EmptySlot : LockedSlot, .Slot = slot};
}

std::vector<const Item *> ItemSlots::Items() const
{
    std::vector<const Item *> items;
    for (const auto &stack : stacks)
        if (const auto *item = stack ? ItemDatabase::FindItem(stack->ItemId) : nullptr)
            items.push_back(item); // outdated game data may not contain the item
    return items;
}

int ItemSlots::SlotOf(int itemId) const
{
    const auto found = slotsByItem.find(itemId);
    return found == slotsByItem.end() ? -1 : found->second;
}

int ItemSlots::AmountOf(int itemId) const
{
    const auto stack = StackIn(SlotOf(itemId));
    return stack ? stack->Amount : 0;
}

bool ItemSlots::HasRoomFor(int itemId, std::int64_t amount, int unlockedSlots) const
{
    if (amount <= 0 || amount > std::int64_t(InventoryLimits::MaxStack()) - AmountOf(itemId))
        return false;
    return Contains(itemId) || !IsFull(unlockedSlots);
}

bool ItemSlots::HasRoomFor(const std::vector<ItemStack> &newStacks, int unlockedSlots) const
{
    const auto fits = [&](const ItemStack &stack) {
        return HasRoomFor(stack.ItemId, stack.Amount, unlockedSlots);
    };
    const auto needsSlot = [&](const ItemStack &stack) { return !Contains(stack.ItemId); };
    return std::ranges::all_of(newStacks, fits) &&
           std::ranges::count_if(newStacks, needsSlot) <= std::max(0, unlockedSlots - occupiedCount);
}

void ItemSlots::Add(int itemId, int amount)
{
    if (const int slot = SlotOf(itemId); slot >= 0)
        stacks[size_t(slot)]->Amount += amount;
    else
        Put(FirstFreeSlot(), ItemStack{itemId, amount});
}

bool ItemSlots::Remove(int itemId, std::int64_t amount)
{
    const int slot = SlotOf(itemId);
    if (slot < 0)
        return false;
    auto &held = stacks[size_t(slot)]->Amount;
    if (amount >= held)
        Put(slot, std::nullopt);
    else if (amount > 0)
        held -= int(amount);
    return true;
}

void ItemSlots::Put(int slot, std::optional<ItemStack> stack)
{
    if (slot >= std::ssize(stacks))
        stacks.resize(size_t(slot) + 1);
    const auto old = std::exchange(stacks.at(size_t(slot)), stack);
    occupiedCount += int(stack.has_value()) - int(old.has_value());
    while (!stacks.empty() && !stacks.back())
        stacks.pop_back();
    for (const auto &changed : {old, stack})
        if (changed)
            IndexItem(changed->ItemId);
}

void ItemSlots::Swap(int slot, int otherSlot)
{
    const auto stack = StackIn(slot);
    Put(slot, StackIn(otherSlot));
    Put(otherSlot, stack);
}

void ItemSlots::Sort(const std::vector<ItemCategory> &orderedCategories)
{
    auto taken = stacks;
    std::erase(taken, std::nullopt);
    const auto unknown = std::ranges::stable_partition(
        taken, [](const auto &stack) { return ItemDatabase::FindItem(stack->ItemId) != nullptr; });

    ItemSlots sorted;
    for (const auto index :
         ItemDatabase::GetSortedOrder(Items(), ItemDatabase::PrioritiesOf(orderedCategories)))
        sorted.Put(sorted.occupiedCount, taken[index]);
    for (const auto &stack : unknown) // items missing in the game data come last
        sorted.Put(sorted.occupiedCount, stack);
    *this = std::move(sorted);
}

std::optional<ItemStack> ItemSlots::StackIn(int slot) const
{
    return slot >= 0 && slot < std::ssize(stacks) ? stacks[size_t(slot)] : std::nullopt;
}

int ItemSlots::FirstFreeSlot() const
{
    if (occupiedCount == std::ssize(stacks))
        return occupiedCount;
    return int(std::ranges::find_if(stacks, [](const auto &stack) { return !stack; }) - stacks.begin());
}

void ItemSlots::IndexItem(int itemId)
{
    const auto lowest =
        std::ranges::find_if(stacks, [&](const auto &stack) { return stack && stack->ItemId == itemId; });
    if (lowest == stacks.end())
        slotsByItem.erase(itemId);
    else
        slotsByItem[itemId] = int(lowest - stacks.begin());
}
