#pragma once

#include <map>

#include "base/Event.h"
#include "data/inventory/WornItems.h"

class PlayerInventory;
struct JobTask;

/// The items that the player has equipped. This class sends no requests, and applies changes when the server
/// has confirmed them. It moves items to and from the inventory in the same order as the server, so that
/// client and server use the same inventory slots.
class PlayerEquipment
{
public:
    static inline Event<const Item &> OnEquipItem;
    static inline Event<const Item &> OnUnequipItem;
    /// Raised when an item is equipped, but not when more ammunition of the same kind is added.
    static inline Event<const Item &> OnEquippedItemWithBonuses;
    /// Raised when ammunition was used. Passes the remaining amount.
    static inline Event<int> OnAmmunitionAmountChanged;

    explicit PlayerEquipment(PlayerInventory &inventory) : inventory(inventory) {}
    /// Loads the equipped items from the login data. Throws if an item is unknown.
    void DeserializeEquipment(std::string_view equipmentJson, int equippedAmmunitionAmount);
    /// Parses another player's equipment. Returns `std::nullopt` for an empty text. Logs unknown items and
    /// leaves them out.
    static std::optional<std::map<EquipmentSlot, const Item *>>
    DeserializeEquipmentIntoCollection(std::string_view equipmentJson);

    // Queries
    const WornItems &Worn() const { return worn; }
    /// Returns `nullptr` if the slot is empty. The slot `BootsLeft` is never used.
    const Item *TryGetItemInEquipmentSlot(EquipmentSlot slot) const { return worn.In(slot); }
    /// The equipped items, sorted by slot.
    std::vector<const Item *> GetEquippedItems() const;
    int GetAmmunitionAmount() const { return worn.AmmunitionAmount; }
    bool ItemIsEquipped(int itemId, bool includeCosmetics) const;
    /// Whether the name of an equipped item contains the text.
    bool EquippedItemsContainString(std::string_view text) const;
    /// Whether exactly these items are equipped, in any order. False if `items` is empty.
    bool EquippedItemsMatchListOfItems(const std::vector<const Item *> &items) const;
    AttackStyle GetAttackStyle() const;

    // Changes that move items between equipment and inventory

    /// Whether the player can equip the item. Shows an error if the level is too low or the inventory is too
    /// full. Call it before sending a request.
    bool CanEquipItem(const Item &item, bool requireItemInInventory) const;
    /// Whether the player's level is high enough for the item. Shows an error if not.
    static bool CheckLevelFor(const Item &item);
    /// Equips an item from the inventory. `amount` is only used for ammunition.
    void EquipItem(const Item &item, int amount);
    /// Moves the item to the inventory. If the inventory is full, shows a toast and keeps the item equipped.
    void UnequipItem(const Item &item);
    void UnequipItemInSlot(EquipmentSlot slot);
    void UnequipEverything();
    /// Equips these items and unequips all others. Throws, and changes nothing, if an item is unknown.
    void EquipArrayOfItemsAndUnequipRest(const std::vector<int> &itemIds);

    // Changes that do not move items to the inventory
    void ReplaceEquippedItem(const Item &equippedItem, const Item &newItem);
    void DeleteItemAtSlot(EquipmentSlot slot);
    /// Removes all equipped items without raising an event.
    void Reset() { worn = {}; }
    void DeductAmmunition(int amount);
    /// Uses one piece of the equipped ammunition if it protects against this monster. Returns false if it
    /// does not.
    bool TryUseDefensiveAmmunition(const JobTask &task);

    // These functions are currently unused.
    static bool AttackStyleIsMelee(AttackStyle style) { return style < AttackStyle::Archery; }
    /// Equips each item whose slot is empty. Throws, and changes nothing, if an item is unknown.
    void EquipArrayOfItems(const std::vector<int> &itemIds);
    /// Milliseconds between two attacks.
    int GetAttackInterval() const;
    bool ItemOrItemVariantIsEquipped(int itemId) const;
    /// Returns false, and changes nothing, if the items do not fit into the inventory.
    bool UnequipEverythingBool();

private:
    static bool IsWearable(const Item &item);
    void EquipArrows(const Item &item, int amount);
    void EquipWholeStack(const Item &item);
    void PutOn(const Item &item);

    PlayerInventory &inventory;
    WornItems worn;
};
