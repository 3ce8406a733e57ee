#pragma once

#include <map>
#include <set>

#include "data/PlayerFacts.h"

/// A player whose levels, items and upgrades are set by the test.
struct TestPlayer : PlayerFacts {
    std::map<Skill, int> Levels;
    std::map<int, std::int64_t> Items;
    std::vector<int> Equipped;
    int PetLevel = 0;
    OrderedMap<int, std::vector<Skill>> Enchantments;
    std::map<UpgradeType, int> Upgrades;
    std::set<UpgradeType> ClanUpgrades;
    int ClanHouseBoost = 0;
    std::set<int> ClanQuestMonsters;
    std::set<PotionType> Potions;
    bool AdBoost = false;
    std::map<AttackStyle, CombatStyle> CombatStyles;
    std::set<int> QuestMonsters;
    std::string AssignedMonster;
    std::set<PlayerToggleableSetting> Settings;

    int GetLevel(Skill skill) const override { return Find(Levels, skill); }
    std::int64_t GetItemAmount(int itemId) const override { return Find(Items, itemId); }
    std::vector<int> GetEquippedItemIds() const override { return Equipped; }
    int GetLevelOfEquippedPet() const override { return PetLevel; }
    const OrderedMap<int, std::vector<Skill>> &GetEnchantments() const override { return Enchantments; }
    int GetOwnedTierCount(UpgradeType type) const override { return Find(Upgrades, type); }
    bool ClanUpgradeIsUnlocked(UpgradeType type) const override { return ClanUpgrades.contains(type); }
    int GetClanHouseBoost() const override { return ClanHouseBoost; }
    bool ClanHasUnfinishedCombatQuest(int taskId) const override
    {
        return ClanQuestMonsters.contains(taskId);
    }
    bool PotionEffectIsActive(PotionType type) const override { return Potions.contains(type); }
    bool HasActiveAdBoost() const override { return AdBoost; }
    bool GetSettingValue(PlayerToggleableSetting setting) const override
    {
        return Settings.contains(setting);
    }
    CombatStyle GetCombatStyleFor(AttackStyle weapon) const override { return Find(CombatStyles, weapon); }
    bool EnemyIsPartOfAnActiveQuest(int taskId) const override { return QuestMonsters.contains(taskId); }
    bool EnemyIsAssigned(const std::string &name) const override { return name == AssignedMonster; }

private:
    template<class Key, class Value>
    static Value Find(const std::map<Key, Value> &map, Key key)
    {
        const auto found = map.find(key);
        return found == map.end() ? Value() : found->second;
    }
};
