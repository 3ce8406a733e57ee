#include "data/skilling/TaskCompletion.h"

#include "base/Log.h"
#include "base/NumericExtensions.h"
#include "data/inventory/ItemSlots.h"
#include "data/skilling/TaskChances.h"
#include "data/skilling/TaskDatabase.h"

using NumericExtensions::MultiplyByPercentage;

namespace
{
/// Returns the item that the completed task produces, already cooked if an upgrade does that; `nullptr` if
/// there is no such item.
const Item *GetReward(const TaskCompletion &completion)
{
    const auto *product = completion.Task.GetProduct();
    if (product && completion.UpgradeInteraction == TaskUpgradeInteraction::UpgradeAutoCook)
        return ItemDatabase::FindItem(product->ItemCounterpartId);
    return product;
}

/// Returns the task that normally makes the bonus item of this completion, for example the carpentry task for
/// a plank that the player gets while woodcutting. Returns `nullptr` if there is no bonus item.
const JobTask *FindBonusTask(const TaskCompletion &completion)
{
    return completion.ItemAmount > 0
               ? TaskChances::FindSourceOfBonusItem(completion.Task, completion.UpgradeInteraction)
               : nullptr;
}

/// Returns a second task for which the player also gets experience: coal mining if the player found extra
/// coal (`LampExtraCoal`), or cooking if an upgrade cooked the caught fish (`UpgradeAutoCook`). Usually
/// `nullptr`.
const JobTask *FindExtraExperienceTask(const TaskCompletion &completion, const PlayerFacts &player)
{
    if (completion.UpgradeInteraction == TaskUpgradeInteraction::LampExtraCoal)
        return FindBonusTask(completion);
    const auto *cooked = GetReward(completion);
    if (completion.UpgradeInteraction != TaskUpgradeInteraction::UpgradeAutoCook || !cooked)
        return nullptr;
    const auto *recipe = TaskDatabase::FindTaskIf(
        TaskType::Cooking, [&](const JobTask &task) { return task.Name == cooked->Name; });
    return recipe && recipe->IsUnlocked(player) ? recipe : nullptr;
}

bool HasLargeHaulBonus(TaskType type, const PlayerFacts &player)
{
    if (type == TaskType::Woodcutting)
        return player.GetOwnedTierCount(UpgradeType::upgrade_upgraded_lumberjack) > 0;
    return type == TaskType::Fishing && player.GetOwnedTierCount(UpgradeType::upgrade_upgraded_fisherman) > 0;
}
} // namespace

std::optional<ConsumableBoost> ConsumableBoost::Find(const ItemSlots &slots, Skill skill)
{
    std::optional<ConsumableBoost> best;
    for (const auto *item : slots.Items()) {
        const auto &boost = item->InventoryConsumableBoost;
        if (boost && boost->Skill == skill && (!best || boost->BoostPercentage > best->Percentage))
            best = ConsumableBoost{item, boost->BoostPercentage};
    }
    return best;
}

std::vector<ExperienceGain> TaskCompletion::GetExperience(const PlayerFacts &player) const
{
    std::vector<ExperienceGain> gains = {{Task.Skill, GetTaskExperience(player)}};
    if (const auto *extraTask = FindExtraExperienceTask(*this, player))
        gains.push_back({extraTask->Skill, extraTask->ApplyModifiersToExperience(true, player)});
    return gains;
}

float TaskCompletion::GetTaskExperience(const PlayerFacts &player) const
{
    constexpr float largeHaulPercentage = 25;
    float experience = Task.ApplyModifiersToExperience(true, player);
    if (Consumable)
        experience = MultiplyByPercentage(experience, Consumable->Percentage);
    if (ItemAmount >= 2 && HasLargeHaulBonus(RunningTaskType, player))
        experience = MultiplyByPercentage(experience, largeHaulPercentage);
    return experience;
}

ItemExchange TaskCompletion::GetItems(const PlayerFacts &player) const
{
    ItemExchange items;
    if (Consumable)
        items.push_back({Consumable->Item->ItemId, -1});
    if (UpgradeInteraction != TaskUpgradeInteraction::UpgradeSaveCosts)
        for (const auto &[item, amount] : Task.GetCostsOfCompletion(player))
            if (amount > 0)
                items.push_back({item, -amount});
    if (ItemAmount <= 0)
        return items;
    if (const auto *bonusTask = FindBonusTask(*this); bonusTask && bonusTask->GetProduct())
        items.push_back({bonusTask->ItemReward, 1});
    const auto *reward = GetReward(*this);
    if (!reward) {
        Log::Warning("Item received from task completion doesn't exist!");
        return items;
    }
    items.push_back({reward->ItemId, ItemAmount});
    if (PotionInteraction == TaskPotionInteraction::Trickery)
        items.push_back({ItemDatabase::GOLD_ITEM_ID, std::int64_t(reward->BaseValue) * ItemAmount});
    return items;
}
