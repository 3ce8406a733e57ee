#pragma once

#include <cstdint>
#include <optional>
#include <unordered_map>
#include <vector>

#include "data/items/ItemDatabase.h"

enum class InventorySlotType { EmptySlot, LockedSlot, ItemSlot, HiddenSlot };

/// One slot as the player sees it.
struct InventoryItem {
    InventorySlotType SlotType = {};
    const ::Item *Item = nullptr; ///< null unless it is an `ItemSlot`
    int ItemAmount = 0;
    int Slot = 0;

    bool operator==(const InventoryItem &) const = default;
};

struct ItemStack {
    int ItemId = 0;
    int Amount = 0;

    bool operator==(const ItemStack &) const = default;
};

/// Of what the server tells by item id. What the game data lacks is left out.
std::vector<ItemStack> KnownStacks(const OrderedMap<int, int> &amounts);

/// Stacks of items in numbered slots. Requests name slots by their number, so client and server both keep
/// their inventory in this, and every change puts a stack into the same place on either side.
///
/// The row has no end of its own: its owner says how many slots are `unlocked`, where that matters.
class ItemSlots
{
public:
    InventoryItem At(int slot, int unlocked) const;
    /// By slot, up to the last one that is taken.
    const std::vector<std::optional<ItemStack>> &Stacks() const { return stacks; }
    /// In slot order.
    std::vector<const Item *> Items() const;
    /// -1 for an item that is not here.
    int SlotOf(int itemId) const;
    bool Contains(int itemId) const { return slotsByItem.contains(itemId); }
    int AmountOf(int itemId) const;
    /// For an amount that somebody asks for: it may be none, or less.
    bool Holds(int itemId, int amount) const { return amount > 0 && amount <= AmountOf(itemId); }
    int TakenCount() const { return takenCount; }

    bool IsFull(int unlocked) const { return FirstFreeSlot() >= unlocked; }
    /// On the item's own stack, which has its limit, or else in a free slot.
    bool HasRoomFor(int itemId, std::int64_t amount, int unlocked) const;
    /// For all of them together.
    bool HasRoomFor(const std::vector<ItemStack> &wanted, int unlocked) const;

    /// Onto the item's stack or into the first free slot. Ask `HasRoomFor` first.
    void Add(int itemId, int amount);
    /// More than there is empties the slot. False for an item that is not here.
    bool Remove(int itemId, std::int64_t amount);
    /// Replaces whatever is in the slot, locked or not.
    void Put(int slot, std::optional<ItemStack> stack);
    void Swap(int slot, int otherSlot);
    /// Closes the gaps, too. Throws, and changes nothing, when the category of an item is not listed.
    void Sort(const std::vector<ItemCategory> &orderedCategories);

    bool operator==(const ItemSlots &other) const { return stacks == other.stacks; }

private:
    std::optional<ItemStack> StackIn(int slot) const;
    int FirstFreeSlot() const;
    void IndexItem(int itemId);

    std::vector<std::optional<ItemStack>> stacks;
    std::unordered_map<int, int> slotsByItem; // the lowest, should a server have sent an item twice
    int takenCount = 0;
};
