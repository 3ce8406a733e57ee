/*
 * Adds up the player's percentage boosts and applies them to the duration of a task. Equipment,
 * toolbelt and enchantments form the speed boost, which `GetTaskTimeWithModifiers` subtracts from
 * the base time before the clan upgrade and the lower limits apply. Housing boosts are summed
 * separately and do not affect the time. Nothing is cached, so each call reflects the player's
 * current state.
 */
#include "data/player/BoostManager.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "base/Log.h"
#include "base/NumericExtensions.h"
#include "data/items/ItemDatabase.h"
#include "data/player/PotionDataDatabase.h"
#include "data/player/UpgradeDatabase.h"
#include "data/shop/MasteryCapes.h"
#include "data/skilling/ToolbeltHandler.h"

namespace
{
// A completionist cape gives the percentage of the mastery cape of the same tier, whatever skill
// that cape is for. If no such cape or boost exists, the share is 0.
float GetCompletionistShare(const Item &cape)
{
    const auto *tier = MasteryCapes::FindCorrespondingTier(cape);
    if (!tier) {
        Log::Error("The shop has no mastery cape of the tier of " + cape.Name);
        return 0;
    }
    const auto &boost = ItemDatabase::GetItem(tier->ItemId).SkillBoost;
    return boost && boost->Skill != Skill::None ? boost->BoostPercentage : 0;
}
} // namespace

float BoostManager::GetEquipmentBoost(Skill skill, const PlayerFacts &player)
{
    float boost = 0;
    for (const int id : player.GetEquippedItemIds()) {
        const auto &item = ItemDatabase::GetItem(id);
        if (item.SkillBoost && item.SkillBoost->Skill == skill)
            boost += item.SkillBoost->BoostPercentage;
        // This is independent of the check above, so a cape that also has its own boost for the
        // skill adds both.
        if (item.MasteryCapeType == MasteryCapeType::Completionist)
            boost += GetCompletionistShare(item);
    }
    return boost;
}

float BoostManager::GetEnchantmentBoost(Skill skill, const PlayerFacts &player)
{
    float boost = 0;
    for (const auto &[id, skills] : player.GetEnchantments()) {
        if (std::ranges::find(skills, skill) == skills.end())
            continue;
        // Enchantments are listed by item id, and the equipped check uses the id of the item's
        // non-enchanted form. An enchantment on an item that is not equipped adds nothing.
        const auto &item = ItemDatabase::GetItem(id).GetNonEnchantedItem();
        if (player.ItemIsEquipped(item.ItemId, true))
            boost += item.EnchantmentBoost;
    }
    // The potion strengthens the sum of the enchantments, not each one. Without an enchantment
    // boost there is nothing to strengthen, and its strength is not looked up.
    if (boost > 0 && player.PotionEffectIsActive(PotionType::AncientKnowledge))
        boost = NumericExtensions::MultiplyByPercentage(
            boost, float(PotionDataDatabase::GetStrength(PotionType::AncientKnowledge)));
    return boost;
}

float BoostManager::GetSkillingSpeedBoost(Skill skill, const PlayerFacts &player)
{
    // Without this check, a completionist cape would still give a boost, since it does not depend
    // on the skill.
    if (skill == Skill::None)
        return 0;
    // Equipment and toolbelt are truncated separately before the addition: 2.6 and 3.7 give 2 + 3
    // = 5, not 6. An enchantment boost of 1.5 then makes 6.5.
    return std::trunc(GetEquipmentBoost(skill, player)) +
           std::trunc(ToolbeltHandler::GetBoostPercentageFromToolbelt(skill, player)) +
           GetEnchantmentBoost(skill, player);
}

float BoostManager::GetExperienceBoostFromHousing(const PlayerFacts &player)
{
    return float(GetSkillingBoostFromUpgrades(player) + GetSkillingBoostFromClanHouse(player));
}

int BoostManager::GetSkillingBoostFromUpgrades(const PlayerFacts &player)
{
    return UpgradeDatabase::GetCurrentBenefit(UpgradeType::upgrade_housing, player);
}

int BoostManager::GetSkillingBoostFromClanHouse(const PlayerFacts &player)
{
    return player.GetClanHouseBoost();
}

int BoostManager::GetSkillingBoostFromClanUpgrades(const PlayerFacts &player)
{
    return UpgradeDatabase::GetClanBenefit(UpgradeType::clan_upgrade_gatherers, player);
}

float BoostManager::GetTaskTimeWithModifiers(const JobTask &task, const PlayerFacts &player)
{
    constexpr float minimumShare = 0.2f;
    float time = task.BaseTime - task.BaseTime * GetSkillingSpeedBoost(task.Skill, player) / 100;
    // The clan upgrade works on the time that is already reduced, so its percentage is not simply
    // added to the speed boost.
    if (task.IsHarvestingTask() && player.ClanUpgradeIsUnlocked(UpgradeType::clan_upgrade_gatherers))
        time = NumericExtensions::MultiplyByNegativePercentage(
            time, float(GetSkillingBoostFromClanUpgrades(player)));
    // Boosts can save at most 80 % of the base time. For a base time of 5000, a boost of 30 gives
    // 3500, while a boost of 90 would give 500 and is raised to 1000.
    if (const float floor = task.BaseTime * minimumShare; time < floor)
        time = std::trunc(floor);
    // Truncation can turn the limit of a very short task into 0, so a cycle lasts at least 1 ms.
    return std::max(1.0f, time);
}
