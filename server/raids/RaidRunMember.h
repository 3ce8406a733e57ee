#pragma once

#include "data/inventory/WornItems.h"
#include "engine/SingleRoutine.h"
#include "server/Player.h"

/// A player in a raid. Levels, upgrades and potions have the same effect as outside the raid, but the
/// equipment comes from the raid's vault, and the health is separate.
struct RaidRunMember : PlayerFacts {
    ::Player &Player;
    const int MaxHealth;
    int Health;
    WornItems Equipment;
    const Item *Arrow = nullptr; ///< one arrow from the raid's vault, for the next shot
    double NextAttack = 0;       ///< milliseconds since the current battle began

    TaskType Activity = {};        ///< `None` while the player is idle
    const JobTask *Task = nullptr; ///< the task of the current activity
    SingleRoutine TaskRoutine;

    explicit RaidRunMember(::Player &player);

    const Item *Weapon() const { return Equipment.In(EquipmentSlot::RightHand); }

    int GetLevel(Skill skill) const override { return Player.GetLevel(skill); }
    std::vector<int> GetEquippedItemIds() const override;
    int GetOwnedTierCount(UpgradeType type) const override { return Player.GetOwnedTierCount(type); }
    bool ClanUpgradeIsUnlocked(UpgradeType type) const override { return Player.ClanUpgradeIsUnlocked(type); }
    int GetClanHouseBoost() const override { return Player.GetClanHouseBoost(); }
    bool PotionEffectIsActive(PotionType type) const override { return Player.PotionEffectIsActive(type); }
    CombatStyle GetCombatStyleFor(AttackStyle weapon) const override
    {
        return Player.GetCombatStyleFor(weapon);
    }
};

/// Messages identify the members by their index in this list.
using RaidRunParty = std::vector<std::unique_ptr<RaidRunMember>>;
