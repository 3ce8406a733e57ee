#include "server/skilling/Luck.h"

#include <limits>

#include "data/combat/WeightedItemLoot.h"
#include "data/player/PotionDataDatabase.h"
#include "data/skilling/TaskLuck.h"

namespace
{
bool Happens(float percentage, Random &random)
{
    return percentage > 0 && random.NextDouble() * 100 < percentage;
}

int GetChanceOfTrickery(const Player &player)
{
    const auto *potion = PotionDataDatabase::PotionsByType.Find(PotionType::Trickery);
    return potion && player.PotionEffectIsActive(PotionType::Trickery) ? (*potion)->ChanceOfTriggeringEffect
                                                                       : 0;
}
} // namespace

void Luck::Roll(TaskCompletion &completion, const Player &player, Random &random)
{
    const auto &task = completion.Task;
    const auto happens = [&](int percentage) { return Happens(float(percentage), random); };
    if (happens(TaskLuck::GetChanceOfOneMore(task, player)))
        ++completion.ItemAmount;
    if (happens(TaskLuck::GetChanceToKeepCosts(task, player)))
        completion.UpgradeInteraction = TaskUpgradeInteraction::UpgradeSaveCosts;
    if (happens(TaskLuck::GetChanceToCook(task, player)))
        completion.UpgradeInteraction = TaskUpgradeInteraction::UpgradeAutoCook;
    if (const auto find = TaskLuck::GetSideFind(task, player); find && happens(find->Chance))
        completion.UpgradeInteraction = find->Interaction;
    if (completion.ItemAmount > 0 && happens(GetChanceOfTrickery(player)))
        completion.PotionInteraction = TaskPotionInteraction::Trickery;
}

PlunderOutcome Luck::RollPlunder(const JobTask &task, float chance, Random &random)
{
    if (!Happens(chance, random))
        return {};
    WeightedItemLoot loot(Random(std::uint64_t(random.Next(std::numeric_limits<int>::max()))));
    for (const auto &row : task.GetPlunderingLoot())
        loot.AddEntry(row, row.Weight);
    const auto found = loot.GetLoot();
    return found && found->ItemId != EnemyLoot::Nothing
               ? PlunderOutcome{true, found->ItemId, found->ItemAmount}
               : PlunderOutcome{true};
}
