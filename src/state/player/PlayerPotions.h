#pragma once

#include <map>

#include "base/Subscriptions.h"
#include "data/items/Item.h"
#include "data/player/PotionEndTimes.h"
#include "engine/RoutineSlot.h"

class PlayerInventory;

/// Which potions are at work, and until when. The server decides the end; the player is told when it has
/// come.
class PlayerPotions
{
public:
    /// An effect was applied, or has run out.
    static inline Event<> OnPotionEffectsModified;
    /// Only the former, and before it.
    static inline Event<PotionType> OnPotionEffectApplied;

    /// The end of each kind, `None` too; "never" for one that was not drunk. Empty before the set-up.
    PotionEndTimes PotionEffects;

    explicit PlayerPotions(PlayerInventory &inventory);
    void Setup(const PotionEndTimes &potions);

    /// The server has confirmed a drink. What is no potion or no amount is logged, and changes nothing.
    void ConsumePotion(const Item &potionItem, int amount, DateTime endTimeUtc);
    /// Replaces the end, also by an earlier one. A kind that is no effect is skipped.
    void ApplyPotionEffect(PotionType type, DateTime endTimeUtc);

    bool PotionEffectIsActive(PotionType type) const { return PotionEffects.IsActive(type); }
    /// The upgrade that makes `Negotiation` permanent counts as one.
    bool HasAnyActiveEffects() const;

private:
    /// All drinks of one kind end together, and each is told.
    struct Watcher {
        int Drinks = 0;
        RoutineSlot Wait;
    };

    Routine<> WatchEnd(PotionType type);

    PlayerInventory &inventory;
    std::map<PotionType, Watcher> watchers;
    Subscriptions subscriptions;
};
