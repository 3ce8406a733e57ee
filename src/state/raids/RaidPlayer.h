#pragma once

#include <map>
#include <optional>
#include <string>

#include "base/Event.h"
#include "data/Enums.h"

struct Item;

/// Somebody of the running raid's party: how he is, what he carries there and what he does. It has nothing to
/// do with what he wears outside. Others may keep him when he has left.
class RaidPlayer
{
public:
    /// What he works on.
    struct Work {
        ::TaskType TaskType = {};
        double CycleSeconds = 0;
        double Since = 0; ///< when the cycle began, by the frame clock
    };

    static inline Event<const RaidPlayer &, int> OnTakeDamage;
    static inline Event<const RaidPlayer &, int> OnDealDamage;
    static inline Event<const RaidPlayer &> OnHealthAdded;
    static inline Event<const RaidPlayer &, const Item &> OnEquipItem;
    static inline Event<const RaidPlayer &, const Item &> OnUnequipItem;

    const std::string Username;
    const int MaxHealth;
    int Health;
    std::optional<Work> Activity; ///< none while he is idle
    double AttackSince = 0;       ///< of the time to his next attack, by the frame clock

    int DamageDealt = 0;
    int DamageTaken = 0;
    int DamageDealtCurrentNode = 0;
    int DamageTakenCurrentNode = 0;
    int PointContribution = 0; ///< to the citadel's fortress

    /// In full health and with empty hands.
    RaidPlayer(std::string username, int maxHealth);

    bool IsLocalPlayer() const;
    /// Null for an empty slot.
    const Item *GetItemInSlot(EquipmentSlot slot) const;
    bool WearsAnything() const { return !equippedItems.empty(); }
    void EquipItem(const Item &item);
    void UnequipItem(const Item &item);
    /// Between two of his attacks.
    double GetAttackSeconds() const;

    void TakeDamage(int damage);
    void AddHealth(int health);
    void OnHitEnemy(int damage);
    void OnNodeFinished();

private:
    std::map<EquipmentSlot, const Item *> equippedItems;
};
