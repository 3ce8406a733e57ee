#pragma once

#include <map>

#include "base/Subscriptions.h"
#include "data/items/Item.h"
#include "data/player/PotionEndTimes.h"
#include "engine/RoutineSlot.h"

class PlayerInventory;

/// The active potion effects and when they end. The server decides the end time. A toast is shown when an
/// effect ends.
class PlayerPotions
{
public:
    /// Raised when an effect was applied or has ended.
    static inline Event<> OnPotionEffectsModified;
    /// Raised when an effect was applied, before `OnPotionEffectsModified`.
    static inline Event<PotionType> OnPotionEffectApplied;

    /// The end time for each type, including `None`. A default `DateTime` for potions that were not used.
    /// Empty before `Setup`.
    PotionEndTimes PotionEffects;

    explicit PlayerPotions(PlayerInventory &inventory);
    void Setup(const PotionEndTimes &potions);

    /// Called when the server has confirmed that the player has used potions. Invalid items and amounts are
    /// logged and ignored.
    void ConsumePotion(const Item &potionItem, int amount, DateTime endTimeUtc);
    /// Sets the end time, even if it is earlier than before. Ignores types without an effect.
    void ApplyPotionEffect(PotionType type, DateTime endTimeUtc);

    bool PotionEffectIsActive(PotionType type) const { return PotionEffects.IsActive(type); }
    /// Also true if the upgrade that makes `Negotiation` permanent is unlocked.
    bool HasAnyActiveEffects() const;

private:
    /// Waits for the end of one type of effect. All potions of that type end together, but each shows its own
    /// toast.
    struct ActiveEffect {
        int PotionCount = 0;
        RoutineSlot EndRoutine;
    };

    Routine<> WaitForEnd(PotionType type);

    PlayerInventory &inventory;
    std::map<PotionType, ActiveEffect> activeEffects;
    Subscriptions subscriptions;
};
