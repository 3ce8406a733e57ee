#include "data/skilling/TaskChances.h"

#include "data/items/ItemDatabase.h"
#include "data/player/UpgradeDatabase.h"
#include "data/skilling/TaskDatabase.h"

using UpgradeDatabase::GetCurrentBenefit;

namespace
{
constexpr int CoalItemId = 31;
constexpr int ExtraCoalItem = 740;  ///< while equipped, mining can also yield coal
constexpr int ExtraPlankItem = 743; ///< while equipped, woodcutting can also yield a plank

std::optional<TaskChances::BonusItem>
FindBonusFromItem(int itemId, const JobTask &task, TaskUpgradeInteraction effect, const PlayerFacts &player)
{
    const auto *source =
        player.ItemIsEquipped(itemId, true) ? TaskChances::FindSourceOfBonusItem(task, effect) : nullptr;
    if (!source || !source->GetProduct())
        return std::nullopt;
    return TaskChances::BonusItem{effect, source, ItemDatabase::GetItem(itemId).ProcChance};
}
} // namespace

int TaskChances::GetExtraItemChance(const JobTask &task, const PlayerFacts &player)
{
    switch (task.Skill) {
    case Skill::Woodcutting:
        return GetCurrentBenefit(UpgradeType::upgrade_woodcutting_boost, player);
    case Skill::Fishing:
        return GetCurrentBenefit(UpgradeType::upgrade_fishing_boost, player);
    case Skill::Foraging:
        return GetCurrentBenefit(UpgradeType::upgrade_foraging, player);
    default:
        return 0;
    }
}

int TaskChances::GetChanceToSaveMaterials(const JobTask &task, const PlayerFacts &player)
{
    if (task.Skill == Skill::Smithing && task.Name.find("_bar") != std::string::npos)
        return GetCurrentBenefit(UpgradeType::upgrade_smelting_cost, player);
    return task.Skill == Skill::Farming ? GetCurrentBenefit(UpgradeType::upgrade_farming, player) : 0;
}

int TaskChances::GetChanceToCook(const JobTask &task, const PlayerFacts &player)
{
    const auto *fish = task.Skill == Skill::Fishing ? task.GetProduct() : nullptr;
    return fish && fish->ItemCounterpartId > 0 ? GetCurrentBenefit(UpgradeType::upgrade_auto_cook, player)
                                               : 0;
}

std::optional<TaskChances::BonusItem> TaskChances::GetBonusItem(const JobTask &task,
                                                                const PlayerFacts &player)
{
    if (task.Skill == Skill::Woodcutting)
        return FindBonusFromItem(ExtraPlankItem, task, TaskUpgradeInteraction::UpgradeWoodcuttingExtraPlank,
                                 player);
    if (task.Skill != Skill::Mining)
        return std::nullopt;
    const auto find = FindBonusFromItem(ExtraCoalItem, task, TaskUpgradeInteraction::LampExtraCoal, player);
    return find && find->Source->LevelRequirement < task.LevelRequirement ? find : std::nullopt;
}

const JobTask *TaskChances::FindSourceOfBonusItem(const JobTask &task, TaskUpgradeInteraction effect)
{
    if (effect == TaskUpgradeInteraction::LampExtraCoal)
        return TaskDatabase::GetTaskByReward(TaskType::Mining, CoalItemId);
    if (effect == TaskUpgradeInteraction::UpgradeWoodcuttingExtraPlank)
        return TaskDatabase::FindTaskIf(TaskType::Carpentry, [&](const JobTask &planks) {
            return !planks.Costs.empty() && planks.Costs[0].Item == task.ItemReward;
        });
    return nullptr;
}
