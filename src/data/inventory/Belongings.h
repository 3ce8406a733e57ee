#pragma once

#include "data/combat/LootBag.h"

/// A player's inventory, gold, uncollected loot and health. Client and server apply the same changes in the
/// same order, so that items end up in the same slots on both.
///
/// Gold is treated like an item, but takes no slot.
struct Belongings {
    ItemSlots Inventory;
    std::int64_t Gold = 0;
    LootBag Loot;   ///< stays after a fight until the next one starts
    int Health = 0; ///< 0 means full health

    /// The size of the item's stack. For the gold item, the player's gold.
    std::int64_t AmountOf(int itemId) const;
    bool CanAddItem(int itemId, std::int64_t amount, const PlayerFacts &player) const;
    /// True if all stacks fit into the inventory together. The same item may occur several times.
    bool CanAddItems(const std::vector<ItemStack> &stacks, const PlayerFacts &player) const;
    /// Returns false and changes nothing if the whole amount does not fit.
    bool AddItem(int itemId, std::int64_t amount, const PlayerFacts &player);
    /// Removes at most the whole stack. Gold has no such limit and can become negative. Returns false if the
    /// inventory does not contain the item.
    bool RemoveItem(int itemId, std::int64_t amount);

    /// Applies each change separately and skips changes that are not possible. Returns the applied changes.
    ItemExchange Apply(const ItemExchange &exchange, const PlayerFacts &player);
    /// Returns false and changes nothing if an item is missing or does not fit.
    bool TryApplyAll(const ItemExchange &exchange, const PlayerFacts &player);

    /// Adds a drop to the loot bag. If `skipsBag` is set and the whole drop fits into the inventory, adds it
    /// there instead and returns true.
    bool AddDrop(const ItemChange &drop, bool skipsBag, const PlayerFacts &player);
    /// Moves the item's whole stack to the inventory if it fits.
    void CollectLoot(int itemId, const PlayerFacts &player);
    void CollectAllLoot(const PlayerFacts &player);

    /// The player's health, between 1 and the level of the `Health` skill.
    int CurrentHealth(const PlayerFacts &player) const;
    /// Heals the player, up to full health.
    void AddHealth(int health, const PlayerFacts &player);
    /// Returns the remaining health. At 0 or less the player dies and revives with full health.
    int TakeDamage(int damage, const PlayerFacts &player);
    /// Returns false and changes nothing if the inventory does not contain the food.
    bool Eat(const Item &food, const PlayerFacts &player);
    /// Restores full health if the player has reached a new `Health` level, except for the highest level.
    /// Call this after every gain of experience.
    void HealAfterLevelUp(int levelBefore, const PlayerFacts &player);
};
