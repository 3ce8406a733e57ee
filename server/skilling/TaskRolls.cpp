#include "server/skilling/TaskRolls.h"

#include <limits>

#include "data/combat/WeightedItemLoot.h"
#include "data/player/PotionDataDatabase.h"
#include "data/skilling/TaskChances.h"

namespace
{
bool Happens(float percentage, Random &random)
{
    return percentage > 0 && random.NextDouble() * 100 < percentage;
}

/// Returns the chance in percent that the player gets gold in addition to the task's product. Two potions
/// have this effect. If both are active, the player gets the gold only once, but the chances are added.
int GetChanceOfGold(const Player &player)
{
    int chance = 0;
    for (const auto type : {PotionType::Forgery, PotionType::Trickery})
        if (const auto *potion = PotionDataDatabase::PotionsByType.Find(type);
            potion && player.PotionEffectIsActive(type))
            chance += (*potion)->ChanceOfTriggeringEffect;
    return chance;
}

/// Returns whether the player has room for the item and for the task's product. Without room for its product,
/// the task would end.
bool FitsBesideProduct(int itemId, const JobTask &task, const Player &player)
{
    return player.CanAddItems({{itemId, 1}, {task.ItemReward, 1}}, player);
}
} // namespace

void TaskRolls::Roll(TaskCompletion &completion, const Player &player, Random &random)
{
    const auto &task = completion.Task;
    const auto happens = [&](int percentage) { return Happens(float(percentage), random); };
    if (happens(TaskChances::GetExtraItemChance(task, player)))
        ++completion.ItemAmount;
    if (happens(TaskChances::GetChanceToSaveMaterials(task, player)))
        completion.UpgradeInteraction = TaskUpgradeInteraction::UpgradeSaveCosts;
    if (happens(TaskChances::GetChanceToCook(task, player)) &&
        FitsBesideProduct(task.GetProduct()->ItemCounterpartId, task, player))
        completion.UpgradeInteraction = TaskUpgradeInteraction::UpgradeAutoCook;
    if (const auto bonusItem = TaskChances::GetBonusItem(task, player);
        bonusItem && happens(bonusItem->Chance) &&
        FitsBesideProduct(bonusItem->Source->ItemReward, task, player))
        completion.UpgradeInteraction = bonusItem->Effect;
    if (completion.ItemAmount > 0 && happens(GetChanceOfGold(player)))
        completion.PotionInteraction = TaskPotionInteraction::Trickery;
}

PlunderOutcome TaskRolls::RollPlunder(const JobTask &task, float chance, Random &random)
{
    if (!Happens(chance, random))
        return {};
    WeightedItemLoot loot(Random(std::uint64_t(random.Next(std::numeric_limits<int>::max()))));
    for (const auto &row : task.GetPlunderingLoot())
        loot.AddEntry(row, row.Weight);
    const auto rolledItem = loot.GetLoot();
    return rolledItem && rolledItem->ItemId != EnemyLoot::Nothing
               ? PlunderOutcome{true, rolledItem->ItemId, rolledItem->ItemAmount}
               : PlunderOutcome{true};
}
