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

/// What a weapon or its ammunition does against monsters that it names.
struct WeaponMonsterWeakness {
    int DamageBoost = 0; ///< percent
    std::vector<std::string> WeakMonsters;

    bool Names(const std::string &monster) const;
};

/// An effect of a worn item that triggers in combat.
struct TriggerEffect {
    ItemEffectTriggerType TriggerType = {};
    int TriggerChancePercentage = 0;
    float TriggerPower = 0;

    std::string GetTriggerLocalization() const;
};

/// `_flaming`: what a cosmetic effect adds to an item's name, and the effect's own text key.
std::string GetEffectSuffix(WeaponEffectType effect);

/// Anything that a player can own. Items that are worn also exist in four cosmetic variants. The game
/// data does not list those: see `ItemEntry`.
///
/// Records outlive a reload of the game data, which brings new ones: compare items by `ItemId`.
struct Item {
    int ItemId = 0;
    bool Discontinued = false;
    std::string Name; ///< text key, and the icon's name
    std::string DescriptionLocKey;
    int ItemCounterpartId = 0; ///< what it turns into when refined, upgraded or cooked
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
    int HealthAppliedOnConsume = 0; ///< above 0 for food only
    std::optional<::SkillBoost> SkillBoost;
    std::vector<TriggerEffect> TriggerEffects;
    std::optional<::SkillBoost> InventoryConsumableBoost;
    std::optional<::LevelRequirement> LevelRequirement;
    /// Of a cosmetic variant; a cosmetic scroll has the effect that it applies.
    WeaponEffectType CosmeticScrollEffect = {};
    EnchantmentScrollType UsableEnchantmentScroll = {};
    int EnchantedVersionItemId = 0;
    float EnchantmentBoost = 0;
    Skill EnchantingSkillType = {};
    EnchantmentScrollType ScrollType = {};
    int ProcChance = 0;

    int OriginalItemId = 0; ///< of a cosmetic variant: what it was made from
    /// The cosmetic variants of what is worn, by id. The item and its variants share the list.
    std::shared_ptr<const OrderedMap<int, WeaponEffectType>> EffectItemIds;

    /// Scrolls carry an effect, too, but only what is worn has variants.
    bool IsCosmeticVariant() const
    {
        return CosmeticScrollEffect != WeaponEffectType::None && EquipmentSlot != EquipmentSlot::None;
    }
    /// The level it asks for; 0 without a requirement.
    int RequiredLevel() const { return LevelRequirement ? LevelRequirement->Level : 0; }
    const Item &GetNonEnchantedItem() const;
    bool IsEnchanted(const PlayerFacts &player = PlayerFacts::Local()) const;
    /// What a meal of it heals, with what he wears.
    int GetHealing(const PlayerFacts &player = PlayerFacts::Local()) const;

    /// `own`: the item belongs to the player, whose enchantments are then shown as icons.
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
    /// The digit of a mastery cape's tier; "0" without one.
    std::string ExtractMasteryCapeTier() const;
    /// Where its picture lies.
    std::string GetSpritePath() const;

    bool ShouldShowConfirmationPopupWhenSelling(int amount,
                                                const PlayerFacts &player = PlayerFacts::Local()) const;
};
