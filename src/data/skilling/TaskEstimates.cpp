#include "data/skilling/TaskEstimates.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "base/NumericExtensions.h"
#include "data/combat/WeightedItemLoot.h"
#include "data/items/ItemDatabase.h"
#include "data/player/BoostManager.h"
#include "data/player/UpgradeDatabase.h"
#include "data/settings/SettingsDatabase.h"

namespace
{
constexpr int Unlimited = std::numeric_limits<int>::max();
} // namespace

int TaskEstimates::GetOfflineHours(const PlayerFacts &player)
{
    const auto &settings = SettingsDatabase::SharedSettings();
    return UpgradeDatabase::GetCurrentBenefit(UpgradeType::upgrade_offline_progression, player) +
           settings.OfflineHoursFromPremium + settings.BaseOfflineProgressCapHours;
}

std::optional<float> TaskEstimates::GetSecondsUntilOutOfMaterials(const JobTask &task,
                                                                  const PlayerFacts &player)
{
    const int completions = GetMaximumCompletionsAfterCostChecks(task, GetTaskCostItems(task), player);
    if (completions == Unlimited || task.BaseTime <= 0)
        return std::nullopt;
    const float speed = BoostManager::GetSkillingSpeedBoost(task.Skill, player) / 100 + 1;
    const float perHour = std::trunc(SecondsPerHour / (task.BaseTime / 1000)) * speed;
    if (perHour <= 0)
        return std::nullopt;
    return float(completions) / perHour * SecondsPerHour;
}

std::vector<ItemWithCost> TaskEstimates::GetTaskCostItems(const JobTask &task)
{
    std::vector<ItemWithCost> costs;
    for (const auto &[item, amount] : task.Costs)
        costs.push_back({&ItemDatabase::GetItem(item), amount});
    return costs;
}

int TaskEstimates::GetMaximumCompletionsAfterCostChecks(const JobTask &task,
                                                        const std::vector<ItemWithCost> &costs,
                                                        const PlayerFacts &player)
{
    std::int64_t completions = Unlimited;
    for (const auto &[item, listedAmount] : costs) {
        const bool paysForPlanks =
            item->ItemId == ItemDatabase::GOLD_ITEM_ID && task.Skill == Skill::Carpentry;
        const auto amount =
            paysForPlanks ? task.GetReducedAmount({item->ItemId, listedAmount}, 1, player) : listedAmount;
        if (amount > 0)
            completions = std::min(completions, player.GetItemAmount(item->ItemId) / amount);
    }
    return int(std::max<std::int64_t>(completions, 0));
}

int TaskEstimates::CalculateEstimatedGoldPerHourFromLoot(const std::vector<EnemyLoot> &table, Random &random,
                                                         int completionsPerHour, float successPercentage)
{
    constexpr int maxAttempts = 1'000'000;
    constexpr int maxDrops = 100'000;
    if (table.empty())
        return 0;
    WeightedItemLoot loot(Random(std::uint64_t(random.Next(Unlimited))));
    for (const auto &row : table)
        loot.AddEntry(row, row.Weight);

    double gold = 0; // the sum of the largest drops would overflow 64 bits
    int attempts = 0;
    for (int drops = 0; attempts < maxAttempts && drops < maxDrops; ++attempts) {
        if (random.NextDouble() * 100 > successPercentage)
            continue;
        if (const auto drop = loot.GetLoot(); drop && drop->ItemId != EnemyLoot::Nothing) {
            gold += double(ItemDatabase::GetItem(drop->ItemId).BaseValue) * drop->ItemAmount;
            ++drops;
        }
    }
    return NumericExtensions::ToInt(completionsPerHour * std::trunc(gold / attempts));
}
