#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "base/OrderedMap.h"
#include "data/Enums.h"

struct Item;

/// The state of a player that the rules of the game data need: levels, items, upgrades and settings.
/// Implemented for the player of this client, for the players of the practice server, and by tests. The
/// default implementations return 0, false or empty.
///
/// Rules take the player as their last argument: `const PlayerFacts &player = PlayerFacts::Local()`.
class PlayerFacts
{
public:
    virtual ~PlayerFacts() = default;

    virtual int GetLevel(Skill) const { return 0; }
    /// The amount of the item in the inventory, without its cosmetic variants. For the gold item, the
    /// player's gold.
    virtual std::int64_t GetItemAmount(int /*itemId*/) const { return 0; }
    /// Item ids of the equipped items. Cosmetic variants have their own ids.
    virtual std::vector<int> GetEquippedItemIds() const { return {}; }
    virtual int GetLevelOfEquippedPet() const { return 0; }
    /// The skills that each item is enchanted for, by item id. A cosmetic variant uses the entry of its
    /// original item.
    virtual const OrderedMap<int, std::vector<Skill>> &GetEnchantments() const;

    /// The number of the upgrade's tiers that the player has bought.
    virtual int GetOwnedTierCount(UpgradeType) const { return 0; }
    virtual bool ClanUpgradeIsUnlocked(UpgradeType) const { return false; }
    /// The skilling boost from the clan house, in percent.
    virtual int GetClanHouseBoost() const { return 0; }
    /// True if an unfinished daily quest of the clan requires kills of the monster.
    virtual bool ClanHasUnfinishedCombatQuest(int /*monsterTaskId*/) const { return false; }
    virtual bool PotionEffectIsActive(PotionType) const { return false; }
    virtual bool HasActiveAdBoost() const { return false; }
    virtual bool GetSettingValue(PlayerToggleableSetting) const { return false; }

    /// The combat style that the player has selected for weapons with this attack style. It decides which
    /// skills gain experience. All melee attack styles share one selection.
    virtual CombatStyle GetCombatStyleFor(AttackStyle /*weapon*/) const { return {}; }
    /// The combat style that the server applies to an attack sent now. While the server has not confirmed a
    /// newly selected style, this is the previous one.
    virtual CombatStyle GetConfirmedCombatStyleFor(AttackStyle weapon) const
    {
        return GetCombatStyleFor(weapon);
    }
    /// True if an active quest of the player requires kills of the monster.
    virtual bool EnemyIsPartOfAnActiveQuest(int /*monsterTaskId*/) const { return false; }
    /// True if the player is assigned to exterminate the monster.
    virtual bool EnemyIsAssigned(const std::string & /*monsterName*/) const { return false; }

    /// Returns `nullptr` for an empty slot.
    const Item *GetItemInEquipmentSlot(EquipmentSlot slot) const;
    /// The attack style of the equipped weapon; `None` without a weapon.
    AttackStyle GetAttackStyle() const;
    /// With `includeCosmetics`, an equipped cosmetic variant of the item counts, too.
    bool ItemIsEquipped(int itemId, bool includeCosmetics) const;
    /// True if the name of an equipped item contains the text, ignoring case.
    bool EquippedItemsContainString(std::string_view text) const;
    /// True if a single stack in the inventory holds the whole amount. `acceptEnchantedVariant` also accepts
    /// the item's enchanted version. Cosmetic variants are only accepted if both parameters are true.
    bool HasEnoughOfItem(const Item &item, std::int64_t amount, bool acceptEnchantedVariant,
                         bool acceptCosmeticVariant) const;
    bool HasEnoughOfItemOrItsCosmeticVariant(const Item &item, std::int64_t amount,
                                             bool acceptEnchantedVariant) const;

    /// The signed-in player of this client, or a player with the default values before sign-in. Defined in
    /// `ui/LocalPlayer.cpp`, because the practice server has no local player.
    static const PlayerFacts &Local();
    /// Sets the player that `Local` returns; `nullptr` at sign-out. The object must live until sign-out.
    static void SetLocal(const PlayerFacts *player);
};
