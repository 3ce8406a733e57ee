#pragma once

#include "data/inventory/WornItems.h"
#include "engine/RoutineSlot.h"
#include "server/Player.h"

/// A player in a run. The rules ask him as they ask the player, but he has only what the party has given him,
/// and a health of his own.
struct RaidRunMember : PlayerFacts {
    ::Player &Player;
    const int MaxHealth;
    int Health;
    WornItems Equipment;
    const Item *Arrow = nullptr; ///< for the next shot; the vault holds the others
    double NextAttack = 0;       ///< in the running battle, in milliseconds

    TaskType Activity = {};        ///< `None` while he is idle
    const JobTask *Task = nullptr; ///< what he makes there
    RoutineSlot Cycles;

    explicit RaidRunMember(::Player &player);

    const Item *Weapon() const { return Equipment.In(EquipmentSlot::RightHand); }

    int GetLevel(Skill skill) const override { return Player.GetLevel(skill); }
    std::vector<int> GetEquippedItemIds() const override;
    int GetOwnedTiers(UpgradeType type) const override { return Player.GetOwnedTiers(type); }
    bool ClanUpgradeIsUnlocked(UpgradeType type) const override { return Player.ClanUpgradeIsUnlocked(type); }
    int GetClanHouseBoost() const override { return Player.GetClanHouseBoost(); }
    bool PotionEffectIsActive(PotionType type) const override { return Player.PotionEffectIsActive(type); }
    CombatStyle GetCombatStyleFor(AttackStyle weapon) const override
    {
        return Player.GetCombatStyleFor(weapon);
    }
};

/// In the order of their places, by which messages name them.
using RaidRunParty = std::vector<std::unique_ptr<RaidRunMember>>;
