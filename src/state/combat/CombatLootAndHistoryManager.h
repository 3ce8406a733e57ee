#pragma once

#include <functional>
#include <string>

#include "base/Event.h"
#include "data/combat/LootBag.h"

/// What the fight has brought: the bag with the loot that the player has still to collect, and the history of
/// the fight. Whatever is in the bag when the fight ends is lost.
class CombatLootAndHistoryManager
{
public:
    /// Something came into the bag or left it.
    static inline Event<> OnLootCollectionChanged;
    /// An item came into the bag.
    static inline Event<const Item &> OnLootFound;
    static inline Event<> OnHistoryChanged;

    /// Nothing without a fight, though the server keeps the bag until the next one begins.
    const LootBag &LootedItems() const;
    /// When the first of them came into the bag.
    double HeldSince() const { return heldSince; }

    // The history of the running fight, or of the last one
    /// Everything, collected or not.
    const LootBag &AllFoundItems() const { return found; }
    int TotalKills() const { return kills; }
    int TotalDamageTaken() const { return damageTaken; }
    double FightDurationTimer() const; ///< in seconds

    void EmptyBag();
    void BeginFight();
    void CountKill();
    void CountDamage(int damage);
    void EndFight();

    void AddLoot(const ItemChange &drop, const JobTask &monster, bool inGroup = false);
    /// What `upgrade_kronos_item_boost` adds to a drop.
    void AddKronosLoot(const ItemChange &drop);
    /// In place of what the first monster drops.
    void SetupTutorialLoot();

    /// All of it together.
    bool CanLootAllItems() const;
    /// Takes what fits into the inventory. The rest stays in the bag.
    void LootAllItems();
    /// The same for a fight that is about to end. Answers in words what had no room, and is lost with it.
    std::string CollectBeforeEnd();
    /// Takes one whole stack. Without room for it the player is told, and nothing happens.
    void CollectLoot(const Item &item);
    /// Collects everything and then leaves. When something does not fit, the player decides first.
    void CollectAndLeave(std::function<void()> leave);

private:
    void CollectAll();
    /// True when it went past the bag.
    bool Win(const ItemChange &drop, bool skipsBag);

    bool isOver = true;
    LootBag found;
    int kills = 0;
    int damageTaken = 0;
    double fightStart = 0;
    double heldSince = 0;
};
