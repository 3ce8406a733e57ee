#pragma once

#include <map>

#include "base/Event.h"
#include "data/inventory/WornItems.h"

class PlayerInventory;
struct JobTask;

/// What the player wears. It changes when the server has confirmed a change, and moves the items from and to
/// the inventory in the server's order. Nothing here sends a request.
class PlayerEquipment
{
public:
    static inline Event<const Item &> OnEquipItem;
    static inline Event<const Item &> OnUnequipItem;
    /// As `OnEquipItem`, but not for more of the ammunition that is worn already.
    static inline Event<const Item &> OnEquippedItemWithBonuses;
    /// Ammunition was used up; with what is left.
    static inline Event<int> OnAmmunitionAmountChanged;

    explicit PlayerEquipment(PlayerInventory &inventory) : inventory(inventory) {}
    /// Throws for an unknown item.
    void DeserializeEquipment(std::string_view equipmentJson, int equippedAmmunitionAmount);
    /// Another player's equipment; nothing for an empty text. Unknown items are logged and left out.
    static std::optional<std::map<EquipmentSlot, const Item *>>
    DeserializeEquipmentIntoCollection(std::string_view equipmentJson);

    // What is worn
    const WornItems &Worn() const { return worn; }
    /// Null for an empty slot, and always for `BootsLeft`.
    const Item *TryGetItemInEquipmentSlot(EquipmentSlot slot) const { return worn.In(slot); }
    /// In slot order.
    std::vector<const Item *> GetEquippedItems() const;
    int GetAmmunitionAmount() const { return worn.AmmunitionAmount; }
    bool ItemIsEquipped(int itemId, bool includeCosmetics) const;
    bool EquippedItemsContainString(std::string_view key) const;
    /// In any order. An empty list matches nothing.
    bool EquippedItemsMatchListOfItems(const std::vector<const Item *> &items) const;
    AttackStyle GetAttackStyle() const;

    // Changes that move items from and to the inventory
    /// Tells the player when his level is too low or the inventory too full. Ask before sending a request.
    bool CanEquipItem(const Item &item, bool requireItemInInventory) const;
    /// The first of these reasons alone.
    static bool HasLevelFor(const Item &item);
    /// The amount counts for ammunition only.
    void EquipItem(const Item &item, int amount);
    /// Without room in the inventory the item stays on, and a toast says so.
    void UnequipItem(const Item &item);
    void UnequipItemInSlot(EquipmentSlot slot);
    void UnequipEverything();
    /// Throws before any change when an item is unknown.
    void EquipArrayOfItemsAndUnequipRest(const std::vector<int> &itemIds);

    // Changes that leave the inventory alone
    void ReplaceEquippedItem(const Item &equippedItem, const Item &newItem);
    void DeleteItemAtSlot(EquipmentSlot slot);
    /// Raises no event.
    void Reset() { worn = {}; }
    void DeductAmmunition(int amount);
    /// Uses one piece if the worn ammunition protects from that monster.
    bool TryUseDefensiveAmmunition(const JobTask &task);

    // Without a caller in the game.
    static bool AttackStyleIsMelee(AttackStyle style) { return style < AttackStyle::Archery; }
    /// Into the slots that are empty. Throws like `EquipArrayOfItemsAndUnequipRest`.
    void EquipArrayOfItems(const std::vector<int> &itemIds);
    /// In milliseconds.
    int GetAttackInterval() const;
    /// Enchanted, with a cosmetic effect, or both.
    bool ItemOrItemVariantIsEquipped(int itemId) const;
    /// All or nothing.
    bool UnequipEverythingBool();

private:
    static bool IsWearable(const Item &item);
    void EquipArrows(const Item &item, int amount);
    void EquipWholeStack(const Item &item);
    void PutOn(const Item &item);

    PlayerInventory &inventory;
    WornItems worn;
};
