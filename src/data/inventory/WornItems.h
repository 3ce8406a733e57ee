#pragma once

#include "data/inventory/ItemSlots.h"

/// The reasons why an item cannot be equipped.
enum class EquipError {
    None,
    NotEquippable,
    LevelTooLow,
    NotInInventory,
    NoSlotForReplacedItem,    ///< no free inventory slot for the equipped item that is replaced
    NoSlotForLeftHandItem,    ///< equipping a two-handed weapon: no free slot for the removed left-hand item
    NoSlotsForBothHands,      ///< equipping a two-handed weapon: only one free slot for two removed items
    NoSlotForTwoHandedWeapon, ///< equipping a left-hand item: no free slot for the removed two-handed weapon
};

bool HasLevelFor(const Item &item, const PlayerFacts &player = PlayerFacts::Local());

/// A player's equipped items: one for each equipment slot, and a stack of ammunition. Client and server use
/// the same rules to decide which items a new one replaces.
struct WornItems {
    std::vector<int> ItemIds; ///< ordered by equipment slot
    int AmmunitionAmount = 0;

    /// Returns `nullptr` for an empty slot.
    const Item *In(EquipmentSlot slot) const;
    bool Contains(int itemId) const;
    /// The size of the stack for ammunition, 1 for other items.
    int AmountOf(const Item &worn) const;
    /// The equipped items that a new item replaces, in the order in which they return to the inventory.
    /// Equipping more of the same ammunition replaces nothing.
    std::vector<const Item *> FindReplacedItems(const Item &item) const;
    /// True if the inventory has free slots for all these equipped items together.
    bool CanTakeOff(const std::vector<const Item *> &items, const ItemSlots &inventory,
                    const PlayerFacts &player = PlayerFacts::Local()) const;
    /// Checks whether the player can equip an item from the inventory. The replaced items must fit into the
    /// inventory while the new item is still there.
    EquipError CheckEquip(const Item &item, const ItemSlots &inventory,
                          const PlayerFacts &player = PlayerFacts::Local()) const;
    /// True if the inventory contains this amount of the ammunition, and the equipped stack does not become
    /// too large.
    bool CanEquipAmmunition(const Item &ammunition, int amount, const ItemSlots &inventory) const;

    /// Equips the item in place of the one in the same equipment slot.
    void PutOn(const Item &item);
    /// Adds the ammunition to the equipped stack. Replaces the stack if it is different ammunition.
    void EquipAmmunition(const Item &ammunition, int amount);
    void TakeOff(const Item &worn);

    bool operator==(const WornItems &) const = default;
};
