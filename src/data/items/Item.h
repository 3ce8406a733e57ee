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

/// The boost of a weapon or its ammunition against certain monsters.
struct WeaponMonsterWeakness {
    int DamageBoost = 0; ///< percent
    std::vector<std::string> WeakMonsters;

    bool Names(const std::string &monster) const;
};

/// An effect of an equipped item that can trigger in combat.
struct TriggerEffect {
    ItemEffectTriggerType TriggerType = {};
    int TriggerChancePercentage = 0;
    float TriggerPower = 0;

    std::string GetTriggerLocalization() const;
};

/// Returns, for example, `_flaming`: the suffix in the names of cosmetic variants, and the text key of the
/// effect.
std::string GetEffectSuffix(WeaponEffectType effect);

/// An item type. Most equippable items also have four cosmetic variants, which the game data does not list:
/// see `ItemEntry`.
///
/// A reload of the game data creates new objects, while old ones stay in use. So compare items by `ItemId`,
/// not by address.
struct Item {
    int ItemId = 0;
    bool Discontinued = false;
    std::string Name; ///< text key and icon name
    std::string DescriptionLocKey;
    int ItemCounterpartId = 0; ///< item that it becomes when refined, upgraded or cooked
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
    std::optional<::WeaponMonsterWeakness> WeaponMonsterWeakness;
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
    EnchantmentScrollType UsableEnchantmentScroll = {};
    int EnchantedVersionItemId = 0;
    float EnchantmentBoost = 0;
    Skill EnchantingSkillType = {};
    EnchantmentScrollType ScrollType = {};
    int ProcChance = 0;

    int OriginalItemId = 0; ///< for a cosmetic variant: the item without the effect
    /// The cosmetic variants by item id. Shared by the item and its variants.
    std::shared_ptr<const OrderedMap<int, WeaponEffectType>> EffectItemIds;

    /// Cosmetic scrolls have an effect as well, but only equippable items have variants.
    bool IsCosmeticVariant() const
    {
        return CosmeticScrollEffect != WeaponEffectType::None && EquipmentSlot != EquipmentSlot::None;
    }
    /// Returns 0 if there is no level requirement.
    int RequiredLevel() const { return LevelRequirement ? LevelRequirement->Level : 0; }
    const Item &GetNonEnchantedItem() const;
    bool IsEnchanted(const PlayerFacts &player = PlayerFacts::Local()) const;
    /// The health that the food restores, including bonuses from the player's equipment.
    int GetHealing(const PlayerFacts &player = PlayerFacts::Local()) const;

    /// `own` is true if the item belongs to the player. The name then includes icons for the player's
    /// enchantments.
    std::string GetLocalizedName(bool own, const PlayerFacts &player = PlayerFacts::Local()) const;
    std::string GetLocalizedNameWithoutEnchantments(bool own,
                                                    const PlayerFacts &player = PlayerFacts::Local()) const;
    std::string GetMasteryCapeLocalization() const;
    std::string TryAddEnchantmentIconsToText(std::string text, bool own,
                                             const PlayerFacts &player = PlayerFacts::Local()) const;
    std::string GetLocalizedDescription(const PlayerFacts &player = PlayerFacts::Local()) const;
    std::string GetToolBeltDescription(const PlayerFacts &player = PlayerFacts::Local()) const;
    std::string GetMasteryCapeDescriptionLocalization() const;
    std::string GetTriggerEffectsLocalization() const;
    std::vector<std::string> GetActiveBonusesAndBoosts() const;
    /// The tier in the name of a mastery cape, as a single digit. Returns "0" if the name has none.
    std::string ExtractMasteryCapeTier() const;
    std::string GetSpritePath() const;

    bool ShouldShowConfirmationPopupWhenSelling(int amount,
                                                const PlayerFacts &player = PlayerFacts::Local()) const;
};
