#pragma once

#include <map>

#include "base/Subscriptions.h"
#include "data/items/Item.h"
#include "data/player/PotionEndTimes.h"
#include "engine/SingleRoutine.h"

class PlayerInventory;

/// The potion effects that are active, and when they end. The server decides the end time. When an effect
/// ends, a toast is shown.
class PlayerPotions
{
public:
    /// Raised when an effect begins, is extended or ends.
    static inline Event<> OnPotionEffectsModified;
    /// Raised when the player has used a potion, before `OnPotionEffectsModified`.
    static inline Event<PotionType> OnPotionEffectApplied;

    /// For each type of potion, the time when its effect ends. The time is 0 for types that the player has
    /// not used. Empty before `Setup`.
    PotionEndTimes PotionEffects;

    explicit PlayerPotions(PlayerInventory &inventory);
    void Setup(const PotionEndTimes &potions);

    /// Applies potions that the player has used, as confirmed by the server. Logs and ignores invalid items
    /// and amounts.
    void ConsumePotion(const Item &potionItem, int amount, DateTime endTimeUtc);
    /// Sets the end time of an effect, even if it is earlier than before. Ignores potion types without a
    /// lasting effect.
    void ApplyPotionEffect(PotionType type, DateTime endTimeUtc);

    bool PotionEffectIsActive(PotionType type) const { return PotionEffects.IsActive(type); }
    /// Whether any potion effect is active. Also true if an upgrade has made the effect `Negotiation`
    /// permanent.
    bool HasAnyActiveEffects() const;

private:
    /// The effect of one type of potion. If the player has used several potions of this type, they end
    /// together, and each one shows a toast.
    struct ActiveEffect {
        int PotionCount = 0;
        SingleRoutine EndRoutine; ///< Waits for the end of the potion's effect.
    };

    Routine<> WaitForEnd(PotionType type);

    PlayerInventory &inventory;
    std::map<PotionType, ActiveEffect> activeEffects;
    Subscriptions subscriptions;
};
