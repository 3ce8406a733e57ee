#pragma once

#include <functional>
#include <string>

#include "base/Event.h"
#include "data/combat/LootBag.h"

/// The loot bag of the current fight, and the fight's history. Loot that is still in the bag when the fight
/// ends is lost.
class CombatLootAndHistoryManager
{
public:
    /// Raised when an item is added to or removed from the loot bag.
    static inline Event<> OnLootCollectionChanged;
    /// Raised when an item is added to the loot bag.
    static inline Event<const Item &> OnLootFound;
    static inline Event<> OnHistoryChanged;

    /// The contents of the loot bag. Always empty outside a fight.
    const LootBag &LootedItems() const;
    /// When the first item was added to the current loot bag, in seconds of the frame clock.
    double FirstLootTime() const { return firstLootTime; }

    // History of the current fight, or of the last one if none is running

    /// All items that the fight's monsters have dropped, whether the player has collected them or not.
    const LootBag &AllFoundItems() const { return allLoot; }
    int TotalKills() const { return kills; }
    int TotalDamageTaken() const { return damageTaken; }
    double FightDurationTimer() const; ///< Seconds since the fight began.

    void EmptyBag();
    void BeginFight();
    void CountKill();
    void CountDamage(int damage);
    void EndFight();

    void AddLoot(const ItemChange &drop, const JobTask &monster, bool inGroup = false);
    /// Adds the extra loot from the upgrade `upgrade_kronos_item_boost`.
    void AddKronosLoot(const ItemChange &drop);
    /// Adds the loot of the tutorial's monster, which is always the same.
    void SetupTutorialLoot();

    /// Whether all items in the loot bag fit into the inventory. Always true outside a fight.
    bool CanLootAllItems() const;
    /// Moves all loot that fits into the inventory. The remaining loot stays in the bag.
    void LootAllItems();
    /// Collects all loot before the fight ends. Returns a text with the items that did not fit, or an empty
    /// text.
    std::string CollectBeforeEnd();
    /// Moves all of this item from the loot bag into the inventory. Shows an error if it does not fit.
    void CollectLoot(const Item &item);
    /// Collects all loot and then calls `leave`. If some loot does not fit, the player has to confirm first.
    void CollectAndLeave(std::function<void()> leave);

private:
    void CollectAll();
    /// Adds dropped loot to the loot bag, or directly to the inventory if `skipsBag` is set. Returns true if
    /// the loot went into the inventory.
    bool AddDrop(const ItemChange &drop, bool skipsBag);

    bool isFightOver = true;
    LootBag allLoot;
    int kills = 0;
    int damageTaken = 0;
    double fightStart = 0;
    double firstLootTime = 0;
};
