#pragma once

#include "data/inventory/ItemSlots.h"

/// Why an item cannot be put on.
enum class EquipError {
    None,
    NotWearable,
    LevelTooLow,
    NotInInventory,
    NoRoomForWornItem,  ///< for the one in its own slot
    NoRoomForLeftHand,  ///< which a two-handed weapon needs
    NoRoomForBothHands, ///< although either alone would fit
    NoRoomForTwoHander, ///< which an item for the left hand displaces
};

/// Whether the player's level allows him to wear it.
bool HasLevelFor(const Item &item, const PlayerFacts &player = PlayerFacts::Local());

/// What a player wears: one item in each equipment slot, and a stack of ammunition. Client and server
/// decide by this what has to make way for an item.
struct WornItems {
    std::vector<int> ItemIds; ///< in the order of their slots
    int AmmunitionAmount = 0;

    /// Null for an empty slot.
    const Item *In(EquipmentSlot slot) const;
    bool Contains(int itemId) const;
    /// The whole stack of ammunition, 1 of anything else.
    int AmountOf(const Item &worn) const;
    /// What comes off for the item, in the order in which it returns to the inventory. More of the worn
    /// ammunition displaces nothing.
    std::vector<const Item *> DisplacedBy(const Item &item) const;
    /// Whether the inventory has room for all of these worn items. Ammunition that is used up needs room,
    /// too.
    bool CanTakeOff(const std::vector<const Item *> &items, const ItemSlots &inventory,
                    const PlayerFacts &player = PlayerFacts::Local()) const;
    /// The slot that the item itself would free does not count as room.
    EquipError CheckEquip(const Item &item, const ItemSlots &inventory,
                          const PlayerFacts &player = PlayerFacts::Local()) const;
    /// Whether that much of the inventory's ammunition can go onto the worn stack, or take its place.
    bool CanLoad(const Item &ammunition, int amount, const ItemSlots &inventory) const;

    /// Replaces whatever is in the item's slot.
    void PutOn(const Item &item);
    /// Adds to the same ammunition, and replaces any other.
    void Load(const Item &ammunition, int amount);
    void TakeOff(const Item &worn);

    bool operator==(const WornItems &) const = default;
};
