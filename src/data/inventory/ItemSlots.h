#pragma once

#include <cstdint>
#include <optional>
#include <unordered_map>
#include <vector>

#include "data/items/ItemDatabase.h"

enum class InventorySlotType { EmptySlot, LockedSlot, ItemSlot, HiddenSlot };

/// What the player sees in an inventory slot: an item, an empty slot or a lock.
struct InventoryItem {
    InventorySlotType SlotType = {};
    const ::Item *Item = nullptr; ///< the item in the slot; `nullptr` if the slot is empty or locked
    int ItemAmount = 0;
    int Slot = 0;

    bool operator==(const InventoryItem &) const = default;
};

struct ItemStack {
    int ItemId = 0;
    int Amount = 0;

    bool operator==(const ItemStack &) const = default;
};

/// Converts a map from item ids to amounts into a list of stacks. Leaves out items that the game data does
/// not contain.
std::vector<ItemStack> ToKnownStacks(const OrderedMap<int, int> &amounts);

/// Stacks of items in numbered slots. Requests identify slots by number, so client and server both use this
/// class: every change puts a stack into the same slot on both.
///
/// The number of slots is not stored here. Functions that depend on it have a parameter for the number of
/// unlocked slots.
class ItemSlots
{
public:
    InventoryItem At(int slot, int unlockedSlots) const;
    /// The stacks by slot number, up to the last occupied slot. Empty slots contain `std::nullopt`.
    const std::vector<std::optional<ItemStack>> &Stacks() const { return stacks; }
    /// The items in the order of their slots.
    std::vector<const Item *> Items() const;
    /// Returns -1 if there is no stack of the item.
    int SlotOf(int itemId) const;
    bool Contains(int itemId) const { return slotsByItem.contains(itemId); }
    int AmountOf(int itemId) const;
    /// True if the inventory contains at least this amount. False for an invalid amount of 0 or less.
    bool HasAmount(int itemId, int amount) const { return amount > 0 && amount <= AmountOf(itemId); }
    int OccupiedSlotCount() const { return occupiedCount; }

    bool IsFull(int unlockedSlots) const { return FirstFreeSlot() >= unlockedSlots; }
    /// True if the amount fits onto the item's stack, which has a maximum size, or into a free slot.
    bool HasRoomFor(int itemId, std::int64_t amount, int unlockedSlots) const;
    /// True if all stacks fit together.
    bool HasRoomFor(const std::vector<ItemStack> &newStacks, int unlockedSlots) const;

    /// Adds to the item's stack or uses the first free slot. Does not check the limits, so call `HasRoomFor`
    /// first.
    void Add(int itemId, int amount);
    /// Removes at most the whole stack. Returns false if there is no stack of the item.
    bool Remove(int itemId, std::int64_t amount);
    /// Replaces the content of the slot, even if the slot is locked.
    void Put(int slot, std::optional<ItemStack> stack);
    void Swap(int slot, int otherSlot);
    /// Sorts the stacks by category and closes the gaps between them. Throws and changes nothing if the
    /// category of an item is missing in the list.
    void Sort(const std::vector<ItemCategory> &orderedCategories);

    bool operator==(const ItemSlots &other) const { return stacks == other.stacks; }

private:
    std::optional<ItemStack> StackIn(int slot) const;
    int FirstFreeSlot() const;
    void IndexItem(int itemId);

    std::vector<std::optional<ItemStack>> stacks;
    std::unordered_map<int, int> slotsByItem; // the lowest slot, if the server has sent an item twice
    int occupiedCount = 0;
};
