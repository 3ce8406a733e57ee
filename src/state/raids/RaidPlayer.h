#pragma once

#include <map>
#include <optional>
#include <string>

#include "base/Event.h"
#include "data/Enums.h"

struct Item;

/// A member of a raid party, with health and activity. The equipment comes from the raid's vault and is
/// separate from the player's normal equipment. The object can be kept after the player has left the raid.
class RaidPlayer
{
public:
    /// What the player does in the preparation phase.
    struct PreparationActivity {
        ::TaskType TaskType = {};
        double CycleSeconds = 0;   ///< The activity is repeated in cycles of this length.
        double CycleStartTime = 0; ///< When the current cycle began, in seconds of the frame clock.
    };

    static inline Event<const RaidPlayer &, int> OnTakeDamage;
    static inline Event<const RaidPlayer &, int> OnDealDamage;
    static inline Event<const RaidPlayer &> OnHealthAdded;
    static inline Event<const RaidPlayer &, const Item &> OnEquipItem;
    static inline Event<const RaidPlayer &, const Item &> OnUnequipItem;

    const std::string Username;
    const int MaxHealth;
    int Health;
    std::optional<PreparationActivity> Activity; ///< `std::nullopt` if the player is idle.
    double LastAttackTime = 0; ///< Time of the player's last attack, in seconds of the frame clock.

    int DamageDealt = 0;
    int DamageTaken = 0;
    int DamageDealtCurrentNode = 0;
    int DamageTakenCurrentNode = 0;
    int PointContribution = 0; ///< Points for items that the player has delivered to the citadel's fortress.

    /// Creates a player with full health and without equipment.
    RaidPlayer(std::string username, int maxHealth);

    bool IsLocalPlayer() const;
    /// Returns `nullptr` if the slot is empty.
    const Item *GetItemInSlot(EquipmentSlot slot) const;
    bool HasEquipment() const { return !equippedItems.empty(); }
    void EquipItem(const Item &item);
    void UnequipItem(const Item &item);
    /// Seconds between two attacks of the player.
    double GetAttackSeconds() const;

    void TakeDamage(int damage);
    void AddHealth(int health);
    void OnHitEnemy(int damage);
    /// Called at the end of each node of the raid, which is a preparation or a battle.
    void OnNodeFinished();

private:
    std::map<EquipmentSlot, const Item *> equippedItems;
};
