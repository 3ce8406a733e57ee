/*
 * Forecasts what one task yields per hour for one player. `TaskStatistics::Of` fills a
 * `TaskForecast`, whose initializers derive the completion rate and success chance that its
 * methods then share. `Of` first settles how many completions to count: bonus items raise the
 * number for tasks without costs, while plundering and tasks with costs keep the plain rate.
 * Experience, gold and products build on that number. Material value and the time until materials
 * run out are added for tasks with costs.
 */
#include "data/skilling/TaskStatistics.h"

#include <cmath>
#include <limits>

#include "base/NumericExtensions.h"
#include "data/items/ItemDatabase.h"
#include "data/player/BoostManager.h"
#include "data/skilling/LevelProgress.h"
#include "data/skilling/Plundering.h"
#include "data/skilling/TaskChances.h"
#include "data/skilling/TaskEstimates.h"

using NumericExtensions::MultiplyByPercentage;
using TaskEstimates::SecondsPerHour;

namespace
{
/// Calculates the values of `TaskStatistics` for one task and one player.
struct TaskForecast {
    // `Task` and `Player` must stay declared before `CompletionsPerHour` and `SuccessPercentage`,
    // because members are initialized in declaration order and those two read them. Both are
    // references, so a forecast must not outlive its arguments.
    const JobTask &Task;
    const PlayerFacts &Player;
    float ConsumableBoostPercentage;
    // The task time is divided by 1000 to get seconds, and a started completion does not count: a
    // time of 7000 gives 3600 / 7 = 514.3, stored as 514.
    int CompletionsPerHour =
        int(SecondsPerHour / (BoostManager::GetTaskTimeWithModifiers(Task, Player) / 1000));
    /// Only plundering can fail. A failed attempt gives neither experience nor loot.
    float SuccessPercentage = Task.Skill == Skill::Plundering
                                  ? Plundering::CalculatePlunderingTaskSuccessChance(Task, Player)
                                  : 100;

    std::int64_t GetProductValue() const { return Task.GetProduct() ? Task.GetProduct()->BaseValue : 0; }
    std::int64_t CountProducts(int completions) const;
    int CountCompletionsWithBonusItems() const;
    double CountCompletionsWithExperience(int completions) const;
    double GetExperience(int completions, bool withAds) const;
    std::int64_t GetGoldFromBonusItems(int completions) const;
    std::int64_t GetMaterialValue() const;
    std::optional<double> GetSecondsUntilOutOfMaterials() const;
    std::optional<double> GetSecondsUntilNextLevel(double experience) const;
};

// Ammunition made from materials gets 10 % on top: 900 completions of 15 items are 13500, which
// becomes 14850. `completions` is widened first so that the product cannot overflow an `int`.
std::int64_t TaskForecast::CountProducts(int completions) const
{
    constexpr double extraAmmunitionPercentage = 10;
    const auto items = std::int64_t(completions) * Task.ItemAmount;
    const auto *product = Task.GetProduct();
    const bool isAmmunition =
        !Task.Costs.empty() && product && product->EquipmentSlot == EquipmentSlot::Ammunition;
    return isAmmunition
               ? std::int64_t(std::nearbyint(MultiplyByPercentage(double(items), extraAmmunitionPercentage)))
               : items;
}

/// Completions per hour, where each bonus item counts as a completion. Uses single precision, in which 900
/// plus 10 % is 990. In double precision, the result would be rounded up to 991.
int TaskForecast::CountCompletionsWithBonusItems() const
{
    // A started bonus item counts as a whole one: 514 completions with a 5 % chance are 539.7, so
    // the result is 540.
    const auto chance = float(TaskChances::GetExtraItemChance(Task, Player));
    const float completions = (1 + chance / 100) * float(CompletionsPerHour);
    return int(std::ceil(completions));
}

/// The completions per hour that give experience. With some upgrades, four bonus items count as one.
double TaskForecast::CountCompletionsWithExperience(int completions) const
{
    // Skills other than woodcutting also select the fishing upgrade here, but the skill check
    // below keeps it from affecting them.
    const auto upgrade = Task.Skill == Skill::Woodcutting ? UpgradeType::upgrade_upgraded_lumberjack
                                                          : UpgradeType::upgrade_upgraded_fisherman;
    const bool bonusItemsGiveExperience =
        (Task.Skill == Skill::Woodcutting || Task.Skill == Skill::Fishing) &&
        Player.GetOwnedTierCount(upgrade) > 0;
    // The difference is the number of bonus items: with 990 completions at a plain rate of 900, a
    // quarter of 90 is 22.5, so 922 give experience. For tasks with costs the two numbers are
    // equal and nothing is added.
    return CompletionsPerHour +
           (bonusItemsGiveExperience ? std::trunc((completions - CompletionsPerHour) * 0.25) : 0);
}

// Applies the consumable boost to the task's own experience but not to that of a mining bonus
// item. The success chance scales the sum last and changes nothing at 100.
double TaskForecast::GetExperience(int completions, bool withAds) const
{
    const auto experienceOf = [&](const JobTask &task) {
        return withAds ? task.ApplyModifiersToExperience(true, Player)
                       : task.ApplyModifiersToExperienceNoAdsBoost(Player);
    };
    const double countedCompletions = CountCompletionsWithExperience(completions);
    double experience =
        double(MultiplyByPercentage(experienceOf(Task), ConsumableBoostPercentage)) * countedCompletions;
    // A mining bonus item adds the experience of its source task in proportion to its chance: 5 %
    // of 900 completions count as 45 completions of that task.
    if (const auto bonusItem = TaskChances::GetBonusItem(Task, Player);
        bonusItem && Task.Skill == Skill::Mining)
        experience +=
            experienceOf(*bonusItem->Source) * countedCompletions * (float(bonusItem->Chance) / 100);
    return experience * double(SuccessPercentage / 100);
}

std::int64_t TaskForecast::GetGoldFromBonusItems(int completions) const
{
    const auto bonusItem = TaskChances::GetBonusItem(Task, Player);
    if (!bonusItem)
        return 0;
    // Fractions of an item are dropped before the value is applied: a 1 % chance over 990
    // completions is 9.9, which pays for 9 items. The source task must have a product.
    const float items = float(bonusItem->Chance) / 100 * float(completions);
    return std::int64_t(items) * bonusItem->Source->GetProduct()->BaseValue;
}

/// The shop value of the materials for one completion. An upgrade reduces the amount of delicate materials,
/// which are those made of flax.
std::int64_t TaskForecast::GetMaterialValue() const
{
    constexpr float discountPercentage = 20;
    std::int64_t value = 0;
    // `cost` is a copy, so the discount below leaves the task's own costs unchanged.
    for (auto cost : Task.Costs) {
        const auto &item = ItemDatabase::GetItem(cost.Item);
        const bool isDelicate = item.Name.find("_flax") != std::string::npos &&
                                item.Name.find("astronomical") == std::string::npos;
        if (isDelicate && Player.GetOwnedTierCount(UpgradeType::upgrade_delicate_manufacturing) > 0)
            cost.Amount = MultiplyByPercentage(cost.Amount, -discountPercentage);
        // Crafting skips `GetReducedAmount`, so the delicate discount is the one reduction it gets
        // here. In other skills both can apply, the discount first.
        const auto amount =
            Task.Skill == Skill::Crafting ? cost.Amount : Task.GetReducedAmount(cost, 1, Player);
        value += amount * item.BaseValue;
    }
    return value;
}

std::optional<double> TaskForecast::GetSecondsUntilOutOfMaterials() const
{
    const int completions = TaskEstimates::GetMaximumCompletionsAfterCostChecks(
        Task, TaskEstimates::GetTaskCostItems(Task), Player);
    // The largest `int` is the marker for a task that costs nothing, not a real count, and must
    // not be turned into a time. The rate check prevents a division by zero.
    if (CompletionsPerHour <= 0 || completions == std::numeric_limits<int>::max())
        return std::nullopt;
    // Materials for 1800 completions at 900 per hour last 7200 seconds. A 10 % chance to save
    // materials extends that to 7920.
    const float seconds = float(completions) / float(CompletionsPerHour) * SecondsPerHour;
    return seconds * (1 + float(TaskChances::GetChanceToSaveMaterials(Task, Player)) / 100);
}

std::optional<double> TaskForecast::GetSecondsUntilNextLevel(double experience) const
{
    const double missing = LevelProgress::Of(experience).NextLevelExperience - experience;
    // Uses the plain completion rate without bonus items or the consumable boost. For example, 900
    // completions of 10 experience are 2.5 per second, so 5000 missing experience takes 2000
    // seconds.
    const float perSecond = Task.ApplyModifiersToExperience(false, Player) * float(CompletionsPerHour) /
                            SecondsPerHour * (SuccessPercentage / 100);
    if (missing <= 0 || perSecond <= 0)
        return std::nullopt;
    return std::trunc(missing / double(perSecond));
}
} // namespace

TaskStatistics TaskStatistics::Of(const JobTask &task, double experience, float consumableBoostPercentage,
                                  Random &random, const PlayerFacts &player)
{
    // Sets just the first three members; the remaining two get their values from their
    // initializers.
    const TaskForecast forecast{task, player, consumableBoostPercentage};
    const bool isPlundering = task.Costs.empty() && task.Skill == Skill::Plundering;
    const int completions = task.Costs.empty() && !isPlundering ? forecast.CountCompletionsWithBonusItems()
                                                                : forecast.CompletionsPerHour;
    TaskStatistics statistics;
    statistics.ExperiencePerHour = forecast.GetExperience(completions, true);
    if (player.HasActiveAdBoost())
        statistics.ExperiencePerHourWithoutAds = forecast.GetExperience(completions, false);
    statistics.GoldPerHour = forecast.GetGoldFromBonusItems(completions);
    // Plundering leaves `ItemsPerHour` unset and estimates its gold from simulated loot, which
    // uses `random`. The other branch must set `ItemsPerHour` before the next line dereferences
    // it.
    if (isPlundering) {
        statistics.GoldPerHour += TaskEstimates::CalculateEstimatedGoldPerHourFromLoot(
            task.GetPlunderingLoot(), random, completions, forecast.SuccessPercentage);
    } else {
        statistics.ItemsPerHour = forecast.CountProducts(completions);
        statistics.GoldPerHour += forecast.GetProductValue() * *statistics.ItemsPerHour;
    }
    if (!task.Costs.empty()) {
        statistics.GoldInMaterialsPerHour = forecast.GetMaterialValue() * forecast.CompletionsPerHour;
        statistics.SecondsUntilOutOfMaterials = forecast.GetSecondsUntilOutOfMaterials();
    }
    statistics.SecondsUntilNextLevel = forecast.GetSecondsUntilNextLevel(experience);
    return statistics;
}
