#pragma once

#include <functional>
#include <string>

#include "base/Event.h"
#include "data/combat/LootBag.h"

/// The loot bag of the current fight and the fight's history. Loot that is still in the bag when the fight
/// ends is lost.
class CombatLootAndHistoryManager
{
public:
    /// Raised when an item is added to or removed from the loot bag.
    static inline Event<> OnLootCollectionChanged;
    /// Raised when an item is added to the loot bag.
    static inline Event<const Item &> OnLootFound;
    static inline Event<> OnHistoryChanged;

    /// The contents of the loot bag. Always empty outside a fight, although the server keeps the bag until
    /// the next fight begins.
    const LootBag &LootedItems() const;
    /// When the oldest loot in the bag was added, in seconds of the frame clock.
    double FirstLootTime() const { return firstLootTime; }

    // History of the current fight, or of the last one

    /// All loot of the fight, whether it was collected or not.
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
    /// Adds the extra loot that the upgrade `upgrade_kronos_item_boost` gives.
    void AddKronosLoot(const ItemChange &drop);
    /// Adds the fixed loot of the tutorial's monster.
    void SetupTutorialLoot();

    /// Whether the inventory has space for everything in the loot bag. Always true outside a fight.
    bool CanLootAllItems() const;
    /// Moves all loot that fits into the inventory. The rest stays in the bag.
    void LootAllItems();
    /// Collects all loot before the fight ends. Returns the stacks that did not fit, as text for the player,
    /// or an empty text.
    std::string CollectBeforeEnd();
    /// Moves one whole stack into the inventory. Shows an error if it does not fit.
    void CollectLoot(const Item &item);
    /// Collects all loot and then calls `leave`. Asks for confirmation first if some loot does not fit.
    void CollectAndLeave(std::function<void()> leave);

private:
    void CollectAll();
    /// Adds a drop to the loot bag, or directly to the inventory if `skipsBag`. Returns true if it went to
    /// the inventory.
    bool AddDrop(const ItemChange &drop, bool skipsBag);

    bool isOver = true;
    LootBag allLoot;
    int kills = 0;
    int damageTaken = 0;
    double fightStart = 0;
    double firstLootTime = 0;
};
