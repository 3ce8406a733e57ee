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
/// Calculates the single values of a forecast for one task and player.
struct Reckoning {
    const JobTask &Task;
    const PlayerFacts &Player;
    float ConsumablePercentage;
    int PerHour = int(SecondsPerHour / (BoostManager::GetTaskTimeWithModifiers(Task, Player) / 1000));

    std::int64_t WorthOfPiece() const { return Task.GetProduct() ? Task.GetProduct()->BaseValue : 0; }
    std::int64_t CountPieces(int completions) const;
    int CompletionsWithLuck() const;
    double CompletionsThatTeach(int completions) const;
    double GetExperience(int completions, bool withAds) const;
    std::int64_t GetGoldFromSideFinds(int completions) const;
    std::int64_t GetWorthOfMaterials() const;
    std::optional<double> GetSecondsUntilOutOfMaterials() const;
    std::optional<double> GetSecondsUntilNextLevel(double experience) const;
};

std::int64_t Reckoning::CountPieces(int completions) const
{
    constexpr double moreAmmunition = 10;
    const auto pieces = std::int64_t(completions) * Task.ItemAmount;
    const auto *product = Task.GetProduct();
    const bool isAmmunition =
        !Task.Costs.empty() && product && product->EquipmentSlot == EquipmentSlot::Ammunition;
    return isAmmunition ? std::int64_t(std::nearbyint(MultiplyByPercentage(double(pieces), moreAmmunition)))
                        : pieces;
}

/// Uses single precision, in which 10 % more than 900 is 990. In double precision, the result would be
/// rounded up to 991.
int Reckoning::CompletionsWithLuck() const
{
    const auto chance = float(TaskChances::GetExtraItemChance(Task, Player));
    const float completions = (1 + chance / 100) * float(PerHour);
    return int(std::ceil(completions));
}

/// The number of completions that give experience. With some upgrades, each additional item counts as a
/// quarter of a completion.
double Reckoning::CompletionsThatTeach(int completions) const
{
    const auto upgrade = Task.Skill == Skill::Woodcutting ? UpgradeType::upgrade_upgraded_lumberjack
                                                          : UpgradeType::upgrade_upgraded_fisherman;
    const bool learnsFromLuck = (Task.Skill == Skill::Woodcutting || Task.Skill == Skill::Fishing) &&
                                Player.GetOwnedTiers(upgrade) > 0;
    return PerHour + (learnsFromLuck ? std::trunc((completions - PerHour) * 0.25) : 0);
}

double Reckoning::GetExperience(int completions, bool withAds) const
{
    const auto experienceOf = [&](const JobTask &task) {
        return withAds ? task.ApplyModifiersToExperience(true, Player)
                       : task.ApplyModifiersToExperienceNoAdsBoost(Player);
    };
    const double counted = CompletionsThatTeach(completions);
    double experience = double(MultiplyByPercentage(experienceOf(Task), ConsumablePercentage)) * counted;
    if (const auto find = TaskChances::GetBonusItem(Task, Player); find && Task.Skill == Skill::Mining)
        experience += experienceOf(*find->Source) * counted * (float(find->Chance) / 100);
    return experience;
}

std::int64_t Reckoning::GetGoldFromSideFinds(int completions) const
{
    const auto find = TaskChances::GetBonusItem(Task, Player);
    if (!find)
        return 0;
    const float pieces = float(find->Chance) / 100 * float(completions);
    return std::int64_t(pieces) * find->Source->GetProduct()->BaseValue;
}

/// The market value of the materials for one completion. Recognises delicate materials by their names, while
/// `JobTask` uses their item ids.
std::int64_t Reckoning::GetWorthOfMaterials() const
{
    constexpr float saving = 20;
    std::int64_t worth = 0;
    for (auto cost : Task.Costs) {
        const auto &item = ItemDatabase::GetItem(cost.Item);
        const bool isDelicate = item.Name.find("_flax") != std::string::npos &&
                                item.Name.find("astronomical") == std::string::npos;
        if (isDelicate && Player.GetOwnedTiers(UpgradeType::upgrade_delicate_manufacturing) > 0)
            cost.Amount = MultiplyByPercentage(cost.Amount, -saving);
        const auto amount =
            Task.Skill == Skill::Crafting ? cost.Amount : Task.GetAmountAskedFor(cost, 1, Player);
        worth += amount * item.BaseValue;
    }
    return worth;
}

std::optional<double> Reckoning::GetSecondsUntilOutOfMaterials() const
{
    const int completions = TaskEstimates::GetMaximumCompletionsAfterCostChecks(
        Task, TaskEstimates::GetTaskCostItems(Task), Player);
    if (PerHour <= 0 || completions == std::numeric_limits<int>::max())
        return std::nullopt;
    const float seconds = float(completions) / float(PerHour) * SecondsPerHour;
    return seconds * (1 + float(TaskChances::GetFreeCycleChance(Task, Player)) / 100);
}

std::optional<double> Reckoning::GetSecondsUntilNextLevel(double experience) const
{
    const double missing = LevelProgress::Of(experience).NextLevelExperience - experience;
    const float perSecond = Task.ApplyModifiersToExperience(false, Player) * float(PerHour) / SecondsPerHour;
    if (missing <= 0 || perSecond <= 0)
        return std::nullopt;
    return std::trunc(missing / double(perSecond));
}
} // namespace

TaskStatistics TaskStatistics::Of(const JobTask &task, double experience, float consumablePercentage,
                                  Random &random, const PlayerFacts &player)
{
    const Reckoning reckoning{task, player, consumablePercentage};
    const bool isPlundering = task.Costs.empty() && task.Skill == Skill::Plundering;
    const int completions =
        task.Costs.empty() && !isPlundering ? reckoning.CompletionsWithLuck() : reckoning.PerHour;
    TaskStatistics statistics;
    statistics.ExperiencePerHour = reckoning.GetExperience(completions, true);
    if (player.HasActiveAdBoost())
        statistics.ExperiencePerHourWithoutAds = reckoning.GetExperience(completions, false);
    statistics.GoldPerHour = reckoning.GetGoldFromSideFinds(completions);
    if (isPlundering) {
        statistics.GoldPerHour += TaskEstimates::CalculateEstimatedGoldPerHourFromLoot(
            task.GetPlunderingLoot(), random, completions,
            Plundering::CalculatePlunderingTaskSuccessChance(task, player));
    } else {
        statistics.ItemsPerHour = reckoning.CountPieces(completions);
        statistics.GoldPerHour += reckoning.WorthOfPiece() * *statistics.ItemsPerHour;
    }
    if (!task.Costs.empty()) {
        statistics.GoldInMaterialsPerHour = reckoning.GetWorthOfMaterials() * reckoning.PerHour;
        statistics.SecondsUntilOutOfMaterials = reckoning.GetSecondsUntilOutOfMaterials();
    }
    statistics.SecondsUntilNextLevel = reckoning.GetSecondsUntilNextLevel(experience);
    return statistics;
}
