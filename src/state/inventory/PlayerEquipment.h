#pragma once

#include <map>

#include "base/Event.h"
#include "data/inventory/WornItems.h"

class PlayerInventory;
struct JobTask;

/// The player's equipped items. Changes are applied once the server has confirmed them, and move items from
/// and to the inventory in the server's order. Sends no requests.
class PlayerEquipment
{
public:
    static inline Event<const Item &> OnEquipItem;
    static inline Event<const Item &> OnUnequipItem;
    /// Raised when an item is equipped, except when ammunition is added to the same equipped ammunition.
    static inline Event<const Item &> OnEquippedItemWithBonuses;
    /// Raised when ammunition was used, with the remaining amount.
    static inline Event<int> OnAmmunitionAmountChanged;

    explicit PlayerEquipment(PlayerInventory &inventory) : inventory(inventory) {}
    /// Throws if an item is unknown.
    void DeserializeEquipment(std::string_view equipmentJson, int equippedAmmunitionAmount);
    /// Parses another player's equipment. Returns `std::nullopt` for an empty text. Unknown items are logged
    /// and left out.
    static std::optional<std::map<EquipmentSlot, const Item *>>
    DeserializeEquipmentIntoCollection(std::string_view equipmentJson);

    // Equipped items
    const WornItems &Worn() const { return worn; }
    /// Returns `nullptr` for an empty slot, and always for `BootsLeft`.
    const Item *TryGetItemInEquipmentSlot(EquipmentSlot slot) const { return worn.In(slot); }
    /// Sorted by slot.
    std::vector<const Item *> GetEquippedItems() const;
    int GetAmmunitionAmount() const { return worn.AmmunitionAmount; }
    bool ItemIsEquipped(int itemId, bool includeCosmetics) const;
    bool EquippedItemsContainString(std::string_view key) const;
    /// Whether exactly these items are equipped, in any order. False for an empty list.
    bool EquippedItemsMatchListOfItems(const std::vector<const Item *> &items) const;
    AttackStyle GetAttackStyle() const;

    // Changes that move items from and to the inventory

    /// Shows an error if the player's level is too low or the inventory is too full. Check this before
    /// sending a request.
    bool CanEquipItem(const Item &item, bool requireItemInInventory) const;
    /// Checks only the level, and shows an error if it is too low.
    static bool HasLevelFor(const Item &item);
    /// `amount` is used for ammunition only. Other items are equipped one at a time.
    void EquipItem(const Item &item, int amount);
    /// If the inventory has no space for the item, it stays equipped and a toast says so.
    void UnequipItem(const Item &item);
    void UnequipItemInSlot(EquipmentSlot slot);
    void UnequipEverything();
    /// Equips exactly these items. Throws if an item is unknown, before anything is changed.
    void EquipArrayOfItemsAndUnequipRest(const std::vector<int> &itemIds);

    // Changes that do not affect the inventory
    void ReplaceEquippedItem(const Item &equippedItem, const Item &newItem);
    void DeleteItemAtSlot(EquipmentSlot slot);
    /// Removes all equipped items without raising events.
    void Reset() { worn = {}; }
    void DeductAmmunition(int amount);
    /// If the equipped ammunition protects against this monster, uses one piece and returns true.
    bool TryUseDefensiveAmmunition(const JobTask &task);

    // The game does not use the functions below.
    static bool AttackStyleIsMelee(AttackStyle style) { return style < AttackStyle::Archery; }
    /// Equips the items whose slots are empty. Throws if an item is unknown, before anything is changed.
    void EquipArrayOfItems(const std::vector<int> &itemIds);
    /// In milliseconds.
    int GetAttackInterval() const;
    /// Whether the item is equipped, including its enchanted and cosmetic variants.
    bool ItemOrItemVariantIsEquipped(int itemId) const;
    /// Unequips all items if the inventory has space for all of them. Otherwise changes nothing and returns
    /// false.
    bool UnequipEverythingBool();

private:
    static bool IsWearable(const Item &item);
    void EquipArrows(const Item &item, int amount);
    void EquipWholeStack(const Item &item);
    void PutOn(const Item &item);

    PlayerInventory &inventory;
    WornItems worn;
};
