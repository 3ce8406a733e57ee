#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "data/PlayerFacts.h"

struct SkillBoost {
    ::Skill Skill = {};
    float BoostPercentage = 0;
};

struct LevelRequirement {
    ::Skill Skill = {};
    int Level = 0;
};

/// The monsters that are weak to a weapon or its ammunition, and the additional damage against them.
struct WeaponMonsterWeakness {
    int DamageBoost = 0;                   ///< percent
    std::vector<std::string> WeakMonsters; ///< names of the monsters that are weak to the item

    bool AppliesTo(const std::string &monster) const;
};

/// An effect of an equipped item that can trigger in combat.
struct TriggerEffect {
    ItemEffectTriggerType TriggerType = {};
    int TriggerChancePercentage = 0;
    float TriggerPower = 0;

    std::string GetTriggerLocalization() const;
};

/// The ending of the names of cosmetic variants with this effect, for example `_flaming`. It is also the
/// translation key of the effect.
std::string GetEffectSuffix(WeaponEffectType effect);

/// An item type. Most equippable items also have four cosmetic variants, which the game data does not list:
/// see `ItemEntry`.
///
/// Compare items by `ItemId`, not by address. A reload of the game data creates new objects, while old ones
/// stay in use.
struct Item {
    int ItemId = 0;
    bool Discontinued = false;
    std::string Name; ///< translation key and icon name
    std::string DescriptionLocKey;
    int ItemCounterpartId = 0; ///< id of this item after refining, upgrading or cooking
    int BaseValue = 0;
    Skill AssociatedSkill = {};
    bool CanNotBeSoldToGameShop = false;
    bool CanNotBeTraded = false;
    bool TradeableWithClan = false;
    bool FlipSprite = false;
    bool IsTool = false;
    ::MasteryCapeType MasteryCapeType = {};
    ::EquipmentSlot EquipmentSlot = {};
    int StrengthBonus = 0;
    int AccuracyBonus = 0;
    int ArcheryAccuracyBonus = 0;
    int ArcheryStrengthBonus = 0;
    int MagicAccuracyBonus = 0;
    int MagicStrengthBonus = 0;
    int DefenceBonus = 0;
    int ArcheryDefenceBonus = 0;
    int MagicDefenceBonus = 0;
    int AttackInterval = 0; ///< milliseconds
    bool TwoHanded = false;
    std::optional<::WeaponMonsterWeakness> WeaponMonsterWeakness; ///< bosses that this weapon hits harder
    std::optional<::WeaponMonsterWeakness> WeaponRaidMonsterWeakness;
    std::optional<::WeaponMonsterWeakness> MonsterDefensiveBoost;
    int ExtraBoostAgainstWeakEnemiesPercentage = 0;
    int ExtraBoostPercentageAgainstQuestMonsters = 0;
    AttackStyle Style = {};
    ::WeaponType WeaponType = {};
    WeaponClassType WeaponClass = {};
    ItemActivatableType ActivatableType = {};
    ::PotionType PotionType = {};
    int PotionEffectDurationSeconds = 0;
    int HealthAppliedOnConsume = 0; ///< above 0 only for food
    std::optional<::SkillBoost> SkillBoost;
    std::vector<TriggerEffect> TriggerEffects;
    std::optional<::SkillBoost> InventoryConsumableBoost;
    std::optional<::LevelRequirement> LevelRequirement;
    /// The effect of a cosmetic variant, or the effect that a cosmetic scroll applies.
    WeaponEffectType CosmeticScrollEffect = {};
    EnchantmentScrollType UsableEnchantmentScroll = {}; ///< scrolls that can enchant this item
    int EnchantedVersionItemId = 0;
    float EnchantmentBoost = 0;
    Skill EnchantingSkillType = {};
    EnchantmentScrollType ScrollType = {}; ///< only set if this item is an enchantment scroll
    int ProcChance = 0;

    int OriginalItemId = 0; ///< for a cosmetic variant: the item without the effect
    /// The item's cosmetic variants: the item id of each, and its visual effect. The item and its variants
    /// share this map.
    std::shared_ptr<const OrderedMap<int, WeaponEffectType>> EffectItemIds;

    /// True for equipment with a cosmetic effect. False for a scroll that can add the effect.
    bool IsCosmeticVariant() const
    {
        return CosmeticScrollEffect != WeaponEffectType::None && EquipmentSlot != EquipmentSlot::None;
    }
    /// Returns 0 if there is no level requirement.
    int RequiredLevel() const { return LevelRequirement ? LevelRequirement->Level : 0; }
    /// Returns the item without its cosmetic effect, but with its enchantments.
    const Item &GetNonEnchantedItem() const;
    bool IsEnchanted(const PlayerFacts &player = PlayerFacts::Local()) const;
    /// The health that the food restores, including bonuses from the player's equipment.
    int GetHealing(const PlayerFacts &player = PlayerFacts::Local()) const;

    /// Returns the name in the player's language. For an item that the player owns, the name includes icons
    /// for its enchantments.
    std::string GetLocalizedName(bool isOwned, const PlayerFacts &player = PlayerFacts::Local()) const;
    std::string GetLocalizedNameWithoutEnchantments(bool isOwned,
                                                    const PlayerFacts &player = PlayerFacts::Local()) const;
    std::string GetMasteryCapeLocalization() const;
    std::string TryAddEnchantmentIconsToText(std::string text, bool isOwned,
                                             const PlayerFacts &player = PlayerFacts::Local()) const;
    std::string GetLocalizedDescription(const PlayerFacts &player = PlayerFacts::Local()) const;
    std::string GetToolBeltDescription(const PlayerFacts &player = PlayerFacts::Local()) const;
    std::string GetMasteryCapeDescriptionLocalization() const;
    std::string GetTriggerEffectsLocalization() const;
    std::vector<std::string> GetActiveBonusesAndBoosts() const;
    /// The digit for the tier at the end of a mastery cape's name; "0" if there is none.
    std::string ExtractMasteryCapeTier() const;
    std::string GetSpritePath() const;

    bool ShouldShowConfirmationPopupWhenSelling(int amount,
                                                const PlayerFacts &player = PlayerFacts::Local()) const;
};
