/*
 * Lists the fields of the item records and answers questions about a single item: healing,
 * enchantment, icon and sale confirmation. Where variants share an answer, it goes through
 * GetNonEnchantedItem, which leads from a variant to its original. The Item record leaves out
 * OriginalItemId and EffectItemIds, because ItemEntry and ItemDatabase fill them in.
 */
#include "data/items/Item.h"

#include <algorithm>

#include "base/EnumKey.h"
#include "base/NumericExtensions.h"
#include "base/Record.h"
#include "data/items/ItemDatabase.h"
#include "data/settings/SettingsDatabase.h"

STRICT_RECORD(SkillBoost, Skill, BoostPercentage)
STRICT_RECORD(LevelRequirement, Skill, Level)
STRICT_RECORD(WeaponMonsterWeakness, DamageBoost, WeakMonsters)
STRICT_RECORD(TriggerEffect, TriggerType, TriggerChancePercentage, TriggerPower)
TOLERANT_RECORD(Item, ItemId, Discontinued, Name, DescriptionLocKey, ItemCounterpartId, BaseValue,
                AssociatedSkill, CanNotBeSoldToGameShop, CanNotBeTraded, TradeableWithClan, FlipSprite,
                IsTool, MasteryCapeType, EquipmentSlot, StrengthBonus, AccuracyBonus, ArcheryAccuracyBonus,
                ArcheryStrengthBonus, MagicAccuracyBonus, MagicStrengthBonus, DefenceBonus,
                ArcheryDefenceBonus, MagicDefenceBonus, AttackInterval, TwoHanded, WeaponMonsterWeakness,
                WeaponRaidMonsterWeakness, MonsterDefensiveBoost, ExtraBoostAgainstWeakEnemiesPercentage,
                ExtraBoostPercentageAgainstQuestMonsters, Style, WeaponType, WeaponClass, ActivatableType,
                PotionType, PotionEffectDurationSeconds, HealthAppliedOnConsume, SkillBoost, TriggerEffects,
                InventoryConsumableBoost, LevelRequirement, CosmeticScrollEffect, UsableEnchantmentScroll,
                EnchantedVersionItemId, EnchantmentBoost, EnchantingSkillType, ScrollType, ProcChance)

namespace
{
/// While this item is equipped, food restores more health.
constexpr int FoodBonusItemId = 676;
constexpr float FoodBonusPercentage = 20;
} // namespace

// ItemEntry appends this to a variant's name, so renaming an effect's enum key also changes item
// names.
std::string GetEffectSuffix(WeaponEffectType effect)
{
    return '_' + EnumKey(effect);
}

bool WeaponMonsterWeakness::AppliesTo(const std::string &monster) const
{
    return std::ranges::find(WeakMonsters, monster) != WeakMonsters.end();
}

const Item &Item::GetNonEnchantedItem() const
{
    // The lookup goes by id, so even a variant from before a reload leads to the item in the
    // current table.
    return IsCosmeticVariant() ? ItemDatabase::GetItem(OriginalItemId) : *this;
}

int Item::GetHealing(const PlayerFacts &player) const
{
    return player.ItemIsEquipped(FoodBonusItemId, true)
               ? NumericExtensions::MultiplyByPercentage(HealthAppliedOnConsume, FoodBonusPercentage)
               : HealthAppliedOnConsume;
}

bool Item::IsEnchanted(const PlayerFacts &player) const
{
    // Enchantments are stored under the original's id. An empty list counts as not enchanted here,
    // unlike in ItemEnchantments::ItemIsEnchanted.
    const auto *skills = player.GetEnchantments().Find(GetNonEnchantedItem().ItemId);
    return skills && !skills->empty();
}

std::string Item::GetSpritePath() const
{
    auto name = GetNonEnchantedItem().Name;
    constexpr std::string_view enchanted = "_enchanted";
    const auto start = name.find(enchanted);
    // For worn items, sword_enchanted becomes sword, so both share an icon. Other items keep the
    // full name.
    if (EquipmentSlot != EquipmentSlot::None && start != name.npos)
        name.erase(start, enchanted.size());
    return "ItemIcons/" + name;
}

bool Item::ShouldShowConfirmationPopupWhenSelling(int amount, const PlayerFacts &player) const
{
    // Needs 64 bits: 3,000,000 items at 1,000 gold make 3 billion, too much for an int.
    const auto total = std::int64_t(amount) * ItemDatabase::GetItemSellValue(*this, player);
    // The weapon type test relies on the enum order: Refined and the types after it ask for
    // confirmation at any price.
    if (total >= SettingsDatabase::ClientSettings().ItemSellMinimumGoldValueForConfirmationPopup ||
        EnchantmentBoost > 0 || WeaponType >= WeaponType::Refined || IsTool)
        return true;
    // Name is the untranslated key, so these parts match whatever language the player uses.
    return std::ranges::any_of(std::initializer_list<const char *>{"scroll", "potion", "_chest", "seed"},
                               [&](const char *part) { return Name.find(part) != Name.npos; });
}
