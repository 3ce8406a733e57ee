#include <algorithm>

#include "base/EnumKey.h"
#include "base/NumberFormat.h"
#include "data/items/ItemDatabase.h"
#include "data/player/PotionDataDatabase.h"
#include "data/player/UpgradeDatabase.h"
#include "data/skilling/SkillManager.h"
#include "data/skilling/ToolbeltHandler.h"
#include "engine/LocalizationManager.h"

using LocalizationManager::GetLocalizedValue;
using NumberFormat::Plain;

namespace
{
std::string GetSkillIcon(Skill skill)
{
    return " <sprite name=" + EnumName(skill) + '>';
}

bool NamesAMonster(const std::optional<WeaponMonsterWeakness> &weakness)
{
    return weakness && !weakness->WeakMonsters.empty();
}
} // namespace

std::string TriggerEffect::GetTriggerLocalization() const
{
    if (TriggerType == ItemEffectTriggerType::Lifesteal)
        return GetLocalizedValue("lifesteal_description", std::to_string(TriggerChancePercentage),
                                 Plain(TriggerPower));
    return EnumName(TriggerType) + " localization not defined";
}

std::string Item::GetLocalizedName(bool isOwned, const PlayerFacts &player) const
{
    const auto name = GetLocalizedNameWithoutEnchantments(isOwned, player);
    return IsCosmeticVariant() && MasteryCapeType == MasteryCapeType::None
               ? TryAddEnchantmentIconsToText(name, isOwned, player)
               : name;
}

std::string Item::GetLocalizedNameWithoutEnchantments(bool isOwned, const PlayerFacts &player) const
{
    if (MasteryCapeType != MasteryCapeType::None)
        return GetMasteryCapeLocalization();
    if (IsCosmeticVariant())
        return GetLocalizedValue(GetNonEnchantedItem().Name) + ' ' +
               GetLocalizedValue(GetEffectSuffix(CosmeticScrollEffect));
    return TryAddEnchantmentIconsToText(GetLocalizedValue(Name), isOwned, player);
}

std::string Item::GetMasteryCapeLocalization() const
{
    const auto skill = MasteryCapeType == MasteryCapeType::Completionist || !SkillBoost
                           ? std::string("completionist")
                           : EnumKey(SkillBoost->Skill);
    auto text = GetLocalizedValue("mastery_cape_name", GetLocalizedValue(skill), ExtractMasteryCapeTier());
    if (IsCosmeticVariant())
        text += ' ' + GetLocalizedValue(GetEffectSuffix(CosmeticScrollEffect));
    return text;
}

std::string Item::TryAddEnchantmentIconsToText(std::string text, bool isOwned,
                                               const PlayerFacts &player) const
{
    const auto *enchanted = isOwned ? player.GetEnchantments().Find(GetNonEnchantedItem().ItemId) : nullptr;
    if (!enchanted)
        return text;
    auto skills = *enchanted;
    std::ranges::sort(skills);
    for (const auto skill : skills)
        text += GetSkillIcon(skill);
    return text;
}

std::string Item::ExtractMasteryCapeTier() const
{
    constexpr std::string_view tierPrefix = "tier_";
    const auto start = Name.find(tierPrefix);
    const auto digit = start == Name.npos ? Name.size() : start + tierPrefix.size();
    return digit < Name.size() ? Name.substr(digit, 1) : "0";
}

std::string Item::GetLocalizedDescription(const PlayerFacts &player) const
{
    const auto &key = DescriptionLocKey;
    if (NamesAMonster(MonsterDefensiveBoost))
        return GetLocalizedValue(key, std::to_string(MonsterDefensiveBoost->DamageBoost),
                                 GetLocalizedValue(MonsterDefensiveBoost->WeakMonsters[0]));
    if (ExtraBoostPercentageAgainstQuestMonsters > 0)
        return GetLocalizedValue(key, std::to_string(ExtraBoostPercentageAgainstQuestMonsters));
    if (InventoryConsumableBoost)
        return GetLocalizedValue(key, Plain(InventoryConsumableBoost->BoostPercentage),
                                 SkillManager::GetLocalizedName(InventoryConsumableBoost->Skill));
    if (Name.find("toolbelt") != Name.npos)
        return GetToolBeltDescription(player);
    if (MasteryCapeType != MasteryCapeType::None)
        return GetMasteryCapeDescriptionLocalization();
    if (PotionType != PotionType::None)
        return PotionDataDatabase::GetLocalizedTextForPotionItem(*this);
    if (!TriggerEffects.empty())
        return GetTriggerEffectsLocalization();
    if (ExtraBoostAgainstWeakEnemiesPercentage > 0)
        return GetLocalizedValue(key, std::to_string(ExtraBoostAgainstWeakEnemiesPercentage));
    if (NamesAMonster(WeaponMonsterWeakness))
        return GetLocalizedValue("strong_against_monster_item_description_with_kronos",
                                 GetLocalizedValue(WeaponMonsterWeakness->WeakMonsters[0]),
                                 GetLocalizedValue("kronos"));
    return key.empty() ? std::string() : GetLocalizedValue(key);
}

std::string Item::GetToolBeltDescription(const PlayerFacts &player) const
{
    const int level = UpgradeDatabase::GetCurrentBenefit(UpgradeType::upgrade_toolbelt, player);
    if (level == 0)
        return GetLocalizedValue(DescriptionLocKey);
    std::string icons;
    for (size_t tier = 0; tier < ToolbeltHandler::TOOLBELT_SKILLS.size() && int(tier) < level; ++tier)
        for (const auto skill : ToolbeltHandler::TOOLBELT_SKILLS[tier])
            icons += GetSkillIcon(skill);
    return GetLocalizedValue("toolbelt_unlocks", icons);
}

std::string Item::GetTriggerEffectsLocalization() const
{
    std::string text;
    for (const auto &effect : TriggerEffects)
        text += effect.GetTriggerLocalization() + '\n';
    return text;
}

std::string Item::GetMasteryCapeDescriptionLocalization() const
{
    if (MasteryCapeType == MasteryCapeType::Completionist)
        return GetLocalizedValue("mastery_cape_completionist_description");
    auto text = GetTriggerEffectsLocalization();
    if (MasteryCapeType == MasteryCapeType::None || !SkillBoost)
        return text;
    const auto skill = SkillManager::GetLocalizedName(SkillBoost->Skill);
    const auto percentage = Plain(SkillBoost->BoostPercentage);
    if (MasteryCapeType == MasteryCapeType::Skilling)
        return text + GetLocalizedValue("mastery_cape_skill_description", skill, percentage);
    if (SkillBoost->BoostPercentage <= 0)
        return text;
    if (SkillBoost->Skill == Skill::Defence)
        return text + GetLocalizedValue("mastery_cape_defence_description", percentage);
    if (SkillBoost->Skill == Skill::Rigour)
        return text + GetLocalizedValue("mastery_cape_attack_description", percentage);
    return text + GetLocalizedValue("mastery_cape_combat_description", skill, percentage);
}

std::vector<std::string> Item::GetActiveBonusesAndBoosts() const
{
    std::vector<std::string> lines;
    if (SkillBoost && SkillBoost->BoostPercentage > 0) {
        const auto percentage = Plain(SkillBoost->BoostPercentage);
        lines.push_back(SkillManager::IsCombatSkill(SkillBoost->Skill)
                            ? GetLocalizedValue("combat_boost", percentage)
                            : GetLocalizedValue("skilling_boost",
                                                SkillManager::GetLocalizedName(SkillBoost->Skill),
                                                percentage));
    }
    if (LevelRequirement)
        lines.push_back(GetLocalizedValue("item_level_requirement",
                                          SkillManager::GetLocalizedName(LevelRequirement->Skill),
                                          std::to_string(LevelRequirement->Level)));

    const std::pair<const char *, int> bonuses[] = {
        {"strength_bonus", StrengthBonus},
        {"accuracy_bonus", AccuracyBonus},
        {"defence_bonus", DefenceBonus},
        {"archery_strength_bonus", ArcheryStrengthBonus},
        {"archery_accuracy_bonus", ArcheryAccuracyBonus},
        {"archery_defence_bonus", ArcheryDefenceBonus},
        {"magic_strength_bonus", MagicStrengthBonus},
        {"magic_accuracy_bonus", MagicAccuracyBonus},
        {"magic_defence_bonus", MagicDefenceBonus},
        {"restores_health", std::max(0, HealthAppliedOnConsume)},
    };
    for (const auto &[key, value] : bonuses)
        if (value != 0)
            lines.push_back(GetLocalizedValue(key, std::to_string(value)));

    if (EquipmentSlot == EquipmentSlot::RightHand)
        lines.push_back(GetLocalizedValue(TwoHanded ? "two_handed" : "one_handed"));
    if (Style != AttackStyle::None)
        lines.push_back(GetLocalizedValue("attack_style2") + ' ' + GetLocalizedValue(EnumKey(Style)));
    if (AttackInterval > 0)
        lines.push_back(GetLocalizedValue("attack_interval", std::to_string(AttackInterval)));
    return lines;
}
