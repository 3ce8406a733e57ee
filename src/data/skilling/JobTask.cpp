#include "data/skilling/JobTask.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "base/NumericExtensions.h"
#include "base/Record.h"
#include "data/combat/WeightedItemLoot.h"
#include "data/items/ItemDatabase.h"
#include "data/player/BoostManager.h"
#include "data/player/PotionDataDatabase.h"
#include "data/player/UpgradeDatabase.h"
#include "data/settings/SettingsDatabase.h"
#include "data/skilling/SkillManager.h"

using NumericExtensions::MultiplyByNegativePercentage;
using NumericExtensions::MultiplyByPercentage;

STRICT_RECORD(SkillAdvantage, Skill, LevelCap)
TOLERANT_RECORD(JobTask, TaskId, Name, Skill, LevelRequirement, BaseTime, CustomPetTimeMs, ExpReward,
                CustomPetExpReward, ItemReward, ItemAmount, IdentifiableType, Disabled, IsSymbolTask, Costs,
                CustomIconId, WeaponType, RequireExterminatingTask, AmountOfTargetsToAttack,
                EnableProtections, EnemyRigourLevel, EnemyStrengthLevel, EnemyDefenceLevel, EnemyArcheryLevel,
                EnemyMagicLevel, EnemyStrengthBonus, EnemyAccuracyBonus, EnemyArcheryAccuracyBonus,
                EnemyArcheryStrengthBonus, EnemyMagicAccuracyBonus, EnemyMagicStrengthBonus,
                EnemyDefenceBonus, EnemyArcheryDefenceBonus, EnemyMagicDefenceBonus, UsedAttackStyle,
                AttackStyleWeakness, EnemyAttackInterval, EnemyRespawnTime, EnemyHealth, CanBeTeamed,
                ItemIdRequired, IsBoss, IsClanBoss, PvmStatType, Loot, SkillAdvantages, PlunderingLoot,
                BaseSuccessChancePercentage, MagicLevelRequirement, UseableItemIds, EnchantableItemIds,
                ScrollType)

namespace
{
constexpr int BrewingDiscountItem = 741;    ///< reduces the ingredients for brewing while equipped
constexpr int GemstoneExperienceItem = 744; ///< while equipped, crafting with gemstones gives more experience

bool IsDelicateMaterial(int itemId)
{
    return itemId >= 273 && itemId <= 275;
}

/// Applies the discount from the player's upgrade to the gold price of planks. Rounds the price factor to one
/// decimal place, as the server does: a discount of 12 % gives a factor of 0.9 instead of 0.88.
std::int64_t ReduceGold(std::int64_t amount, const PlayerFacts &player)
{
    const int benefit = UpgradeDatabase::GetCurrentBenefit(UpgradeType::upgrade_plank_cost, player);
    if (benefit <= 0)
        return amount;
    const double factor = std::nearbyint(double(float(benefit) / -100 + 1) * 10) / 10;
    return std::int64_t(std::ceil(factor * double(amount)));
}

std::int64_t ReduceByPercentage(std::int64_t amount, int percentage)
{
    if (amount > std::numeric_limits<int>::max()) // only gold can reach such amounts
        return std::int64_t(std::nearbyint(MultiplyByPercentage(double(amount), double(-percentage))));
    return MultiplyByPercentage(int(amount), float(-percentage));
}

std::int64_t ReduceMaterial(std::int64_t amount, const PlayerFacts &player)
{
    constexpr int discountPercentage = 20;
    return player.GetOwnedTierCount(UpgradeType::upgrade_delicate_manufacturing) > 0
               ? ReduceByPercentage(amount, discountPercentage)
               : amount;
}

std::int64_t ReduceIngredient(std::int64_t amount, const PlayerFacts &player)
{
    return player.ItemIsEquipped(BrewingDiscountItem, true)
               ? ReduceByPercentage(amount, ItemDatabase::GetItem(BrewingDiscountItem).ProcChance)
               : amount;
}

bool UsesGemstones(const JobTask &task)
{
    return std::ranges::any_of(task.Costs, [](const ItemIdWithCost &cost) {
        return std::ranges::find(ItemDatabase::GEMSTONE_ITEM_IDS, cost.Item) !=
               ItemDatabase::GEMSTONE_ITEM_IDS.end();
    });
}

float GetExperienceBoostFromSpeed(const JobTask &task, const PlayerFacts &player)
{
    float percentage = BoostManager::GetSkillingSpeedBoost(task.Skill, player);
    if (task.IsHarvestingTask())
        percentage += float(BoostManager::GetSkillingBoostFromClanUpgrades(player));
    return percentage >= 1 ? percentage : 0;
}
} // namespace

const Item *JobTask::GetProduct() const
{
    return ItemDatabase::FindItem(ItemReward);
}

const Item *JobTask::FindMissingMaterial(int completions, const PlayerFacts &player) const
{
    for (const auto &cost : Costs) {
        const auto &item = ItemDatabase::GetItem(cost.Item);
        const auto amount = GetReducedAmount(cost, completions, player);
        if (!player.HasEnoughOfItemOrItsCosmeticVariant(item, amount, true) &&
            !IsPaidWithEquippedItem(cost, player))
            return &item;
    }
    return nullptr;
}

bool JobTask::IsPaidWithEquippedItem(const ItemIdWithCost &cost, const PlayerFacts &player) const
{
    if (!IsSymbolTask)
        return false;
    const int enchanted = ItemDatabase::GetItem(cost.Item).EnchantedVersionItemId;
    return player.ItemIsEquipped(cost.Item, true) ||
           (enchanted > 0 && player.ItemIsEquipped(enchanted, true));
}

std::int64_t JobTask::GetReducedAmount(const ItemIdWithCost &cost, int completions,
                                       const PlayerFacts &player) const
{
    auto amount = std::int64_t(completions) * cost.Amount;
    if (Skill == Skill::Carpentry && cost.Item == ItemDatabase::GOLD_ITEM_ID)
        amount = ReduceGold(amount, player);
    if (Skill == Skill::Crafting && IsDelicateMaterial(cost.Item))
        amount = ReduceMaterial(amount, player);
    if (Skill == Skill::Brewing)
        amount = ReduceIngredient(amount, player);
    return amount;
}

bool JobTask::PetCanAfford(int completions, const PlayerFacts &player) const
{
    return std::ranges::all_of(Costs, [&](const ItemIdWithCost &cost) {
        return cost.Item == ItemDatabase::GOLD_ITEM_ID ||
               player.GetItemAmount(cost.Item) >= std::int64_t(completions) * cost.Amount;
    });
}

std::vector<ItemIdWithCost> JobTask::GetCostsOfCompletion(const PlayerFacts &player) const
{
    auto costs = Costs;
    for (auto &[item, amount] : costs) {
        if (item == ItemDatabase::GOLD_ITEM_ID)
            amount = int(ReduceGold(amount, player));
        if (IsDelicateMaterial(item))
            amount = int(ReduceMaterial(amount, player));
        if (Skill == Skill::Brewing)
            amount = int(ReduceIngredient(amount, player));
    }
    return costs;
}

int JobTask::GetYield(const PlayerFacts &player) const
{
    constexpr float extraArrowsPercentage = 10;
    const auto *product = GetProduct();
    const bool craftsArrows =
        Skill == Skill::Crafting && product && product->EquipmentSlot == EquipmentSlot::Ammunition;
    return craftsArrows && player.GetOwnedTierCount(UpgradeType::upgrade_arrow_crafter) > 0
               ? MultiplyByPercentage(ItemAmount, extraArrowsPercentage)
               : ItemAmount;
}

float JobTask::ApplyModifiersToExperienceNoAdsBoost(const PlayerFacts &player) const
{
    float experience = MultiplyByPercentage(ExpReward, BoostManager::GetExperienceBoostFromHousing(player));
    if (Skill == Skill::Crafting && player.ItemIsEquipped(GemstoneExperienceItem, true) &&
        UsesGemstones(*this))
        experience =
            MultiplyByPercentage(experience, float(ItemDatabase::GetItem(GemstoneExperienceItem).ProcChance));
    if (BaseTime <= 0)
        experience = MultiplyByPercentage(experience, GetExperienceBoostFromSpeed(*this, player));
    return experience;
}

float JobTask::ApplyModifiersToExperience(bool includeAdBoost, const PlayerFacts &player) const
{
    float experience = ApplyModifiersToExperienceNoAdsBoost(player);
    if ((includeAdBoost || BaseTime <= 0) && player.HasActiveAdBoost())
        experience = MultiplyByPercentage(
            experience, float(SettingsDatabase::SharedSettings().DailyAdsExperienceBoostPct));
    return NumericExtensions::SafeRoundToOneDecimal(experience);
}

int JobTask::GetRespawnTimeSeconds(const PlayerFacts &player) const
{
    const int milliseconds =
        EnemyRespawnTime ? EnemyRespawnTime : SettingsDatabase::SharedSettings().EnemyRespawnTimeMS;
    float seconds = float(milliseconds) / 1000;
    if (player.ClanUpgradeIsUnlocked(UpgradeType::clan_upgrade_get_up))
        seconds = MultiplyByNegativePercentage(
            seconds, float(UpgradeDatabase::GetClanBenefit(UpgradeType::clan_upgrade_get_up, player)));
    if (player.PotionEffectIsActive(PotionType::Resurrection))
        seconds = MultiplyByNegativePercentage(
            seconds, float(PotionDataDatabase::GetStrength(PotionType::Resurrection)));
    return int(seconds);
}

int JobTask::GetRespawnTimeMS(const PlayerFacts &player) const
{
    return GetRespawnTimeSeconds(player) * 1000;
}

std::vector<EnemyLoot> JobTask::GetPlunderingLoot() const
{
    const float sum = WeightedItemLoot::SumOfWeights(PlunderingLoot);
    auto loot = PlunderingLoot;
    if (!loot.empty() && sum <= 100) {
        auto &nothing = loot.emplace_back();
        nothing.ItemId = EnemyLoot::Nothing;
        nothing.Weight = 100 - sum;
    }
    return loot;
}

bool JobTask::IsWeakToStyle(AttackStyle style) const
{
    return AttackStyleWeakness == AttackStyle::ApplyAll || AttackStyleWeakness == style;
}

bool JobTask::IsHarvestingTask() const
{
    return Skill == Skill::Woodcutting || Skill == Skill::Fishing || Skill == Skill::Mining ||
           Skill == Skill::Foraging;
}

bool JobTask::IsCombatTask() const
{
    return SkillManager::IsCombatSkill(Skill) || Skill == Skill::Exterminating;
}
