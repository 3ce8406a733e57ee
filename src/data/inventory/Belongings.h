#pragma once

#include "data/combat/LootBag.h"

/// What a player holds, what his fight has brought and he has still to take, and his health. Client and
/// server both keep it in this, and do the same to it in the same order: so all lies in the same places.
///
/// Gold is an item like any other to these rules, but takes no slot.
struct Belongings {
    ItemSlots Inventory;
    std::int64_t Gold = 0;
    LootBag Loot;   ///< stays when the fight ends, until the next one begins
    int Health = 0; ///< 0 is full health

    /// Of gold, or of the item's stack.
    std::int64_t AmountOf(int itemId) const;
    bool CanAddItem(int itemId, std::int64_t amount, const PlayerFacts &player) const;
    /// For all of them together. An item may come more than once. What a server has put into locked slots
    /// takes the room of others here.
    bool CanAddItems(const std::vector<ItemStack> &stacks, const PlayerFacts &player) const;
    /// False, and no change, when not all of it fits.
    bool AddItem(int itemId, std::int64_t amount, const PlayerFacts &player);
    /// More than there is empties the slot, but leaves a debt of gold. False for an item that is not here.
    bool RemoveItem(int itemId, std::int64_t amount);

    /// Each entry by itself. Answers those of which something came: others found no room, or nothing to take.
    ItemExchange Apply(const ItemExchange &exchange, const PlayerFacts &player);
    /// False, and no change, when he lacks what it takes, or room for what it brings.
    bool TryApplyAll(const ItemExchange &exchange, const PlayerFacts &player);

    /// What he has won goes into the bag, or past it into the inventory if that has room for all of it. True
    /// for the latter.
    bool Win(const ItemChange &drop, bool skipsBag, const PlayerFacts &player);
    /// The item's whole stack, if there is room for it.
    void CollectLoot(int itemId, const PlayerFacts &player);
    void CollectAllLoot(const PlayerFacts &player);

    /// From 1 to his level in `Health`.
    int CurrentHealth(const PlayerFacts &player) const;
    /// Up to full health.
    void AddHealth(int health, const PlayerFacts &player);
    /// Answers what is left. With nothing left he dies, and rises with full health.
    int TakeDamage(int damage, const PlayerFacts &player);
    /// False, and no change, when there is none left.
    bool Eat(const Item &food, const PlayerFacts &player);
    /// After he has learnt something. Each new level in `Health` heals, except the last.
    void HealAfterLevelUp(int levelBefore, const PlayerFacts &player);
};
