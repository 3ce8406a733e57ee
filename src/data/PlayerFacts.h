#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "base/OrderedMap.h"
#include "data/Enums.h"

struct Item;

/// What the rules of the game data ask about a player: the one who plays here, one of the practice
/// server's, or one that a test makes up. Every answer is 0 or no until somebody knows better.
///
/// A rule takes the player as its last argument: `const PlayerFacts &player = PlayerFacts::Local()`.
class PlayerFacts
{
public:
    virtual ~PlayerFacts() = default;

    virtual int GetLevel(Skill) const { return 0; }
    /// The item's own stack in the inventory; whole coins for gold.
    virtual std::int64_t GetItemAmount(int /*itemId*/) const { return 0; }
    /// Worn items as they are: a cosmetic variant counts with its own id.
    virtual std::vector<int> GetEquippedItemIds() const { return {}; }
    virtual int GetLevelOfEquippedPet() const { return 0; }
    /// The skills enchanted on items, by item id. A cosmetic variant has those of its original.
    virtual const OrderedMap<int, std::vector<Skill>> &GetEnchantments() const;

    /// How many tiers of an upgrade the player owns: 0 without the upgrade, 1 with its first tier.
    virtual int GetOwnedTiers(UpgradeType) const { return 0; }
    virtual bool ClanUpgradeIsUnlocked(UpgradeType) const { return false; }
    /// What the clan's house adds to skilling, in percent.
    virtual int GetClanHouseBoost() const { return 0; }
    /// Whether one of the clan's daily quests still asks for kills of that monster.
    virtual bool ClanHasUnfinishedCombatQuest(int /*monsterTaskId*/) const { return false; }
    virtual bool PotionEffectIsActive(PotionType) const { return false; }
    virtual bool HasActiveAdBoost() const { return false; }
    virtual bool GetSettingValue(PlayerToggleableSetting) const { return false; }

    /// What he trains with a weapon of that style. All melee styles share one.
    virtual CombatStyle GetCombatStyleFor(AttackStyle /*weapon*/) const { return {}; }
    /// By which the server judges a blow that is told now.
    virtual CombatStyle GetConfirmedCombatStyleFor(AttackStyle weapon) const
    {
        return GetCombatStyleFor(weapon);
    }
    /// Whether one of his own quests still asks for kills of that monster.
    virtual bool EnemyIsPartOfAnActiveQuest(int /*monsterTaskId*/) const { return false; }
    /// Whether he has been assigned to exterminate that monster.
    virtual bool EnemyIsAssigned(const std::string & /*monsterName*/) const { return false; }

    // What follows from the answers above
    /// Null for an empty slot.
    const Item *GetItemInEquipmentSlot(EquipmentSlot slot) const;
    /// Of the weapon in his hand; `None` without one.
    AttackStyle GetAttackStyle() const;
    /// A cosmetic variant counts as its original if wanted.
    bool ItemIsEquipped(int itemId, bool includeCosmetics) const;
    /// Whether something worn has the text in its name, in any letter case.
    bool EquippedItemsContainString(std::string_view text) const;
    /// One stack must hold the whole amount. Without the enchanted version, only the item's own counts.
    bool HasEnoughOfItem(const Item &item, std::int64_t amount, bool acceptEnchantedVariant,
                         bool acceptCosmeticVariant) const;
    bool HasEnoughOfItemOrItsCosmeticVariant(const Item &item, std::int64_t amount,
                                             bool acceptEnchantedVariant) const;

    /// The player of this client; nobody in particular before the sign-in.
    static const PlayerFacts &Local();
    /// Null when he leaves. The object must live until then.
    static void SetLocal(const PlayerFacts *player);
};
