#include <algorithm>

#include "data/combat/WeightedItemLoot.h"
#include "data/items/ItemDatabase.h"
#include "data/player/BoostManager.h"
#include "data/raids/RaidFighting.h"
#include "engine/Clock.h"
#include "server/raids/RaidRun.h"

namespace
{
constexpr int MaxYield = 255;

/// Returns the task for the next herb. In the citadel raid, a player gathers all available herbs in turn.
const JobTask *FindNextHerbTask(const Player &player, const JobTask *last)
{
    auto choices = RaidActivity::GetTaskChoices(TaskType::Foraging);
    std::erase_if(choices, [&](const JobTask *task) { return !task->IsUnlocked(player); });
    if (choices.empty())
        return nullptr;
    const auto found = std::ranges::find(choices, last);
    return found == choices.end() || found + 1 == choices.end() ? choices.front() : *(found + 1);
}
} // namespace

bool RaidRun::HasMaterials(const JobTask &task) const
{
    return std::ranges::all_of(RaidActivity::GetCosts(task), [this](const ItemIdWithCost &cost) {
        return vault.HasItem(cost.Item, cost.Amount);
    });
}

const JobTask *RaidRun::FindTaskFor(const Player &player, TaskType activity, int taskId) const
{
    const auto *knownActivity = RaidActivity::Find(level.RaidType, activity);
    const auto *task =
        knownActivity ? RaidActivity::FindTask(activity, knownActivity->HasTaskChoice ? taskId : 0) : nullptr;
    const auto choices = knownActivity && knownActivity->HasTaskChoice
                             ? RaidActivity::GetTaskChoices(activity)
                             : std::vector{task};
    const bool canWork = fortress || nodes.IsPreparation();
    return canWork && task && std::ranges::count(choices, task) > 0 && HasMaterials(*task) &&
                   task->IsUnlocked(player)
               ? task
               : nullptr;
}

void RaidRun::StartTask(Player &player, TaskType activity, int taskId)
{
    auto *member = Find(player);
    const auto *task = FindTaskFor(player, activity, taskId);
    if (!member || !task)
        return gameServer.Notify(player, RaidPlayerFailedToStartTaskMessage());
    member->Activity = activity;
    member->Task = task;
    NotifyAll(RaidPlayerStartedPrepActivityMessage{
        .Username = player.Username,
        .TaskType = activity,
        .TaskTimeMs = int(BoostManager::GetTaskTimeWithModifiers(*task, *member))});
    member->TaskRoutine.Start(RunCycles(*member));
}

void RaidRun::EndTask(Player &player)
{
    if (auto *member = Find(player); member && member->Activity != TaskType::None)
        Stop(*member);
}

void RaidRun::Stop(RaidRunMember &member)
{
    member.Activity = TaskType::None;
    member.TaskRoutine.Stop();
    NotifyAll(RaidPlayerEndedPrepActivityMessage{.Username = member.Player.Username});
}

Routine<> RaidRun::RunCycles(RaidRunMember &member)
{
    while (HasMaterials(*member.Task)) {
        co_await Clock::Seconds(double(BoostManager::GetTaskTimeWithModifiers(*member.Task, member)) / 1000 /
                                speed);
        if (!HasMaterials(*member.Task)) // another member has used the materials
            break;
        Complete(member);
        if (fortress && member.Activity == TaskType::Foraging)
            member.Task = FindNextHerbTask(member.Player, member.Task);
    }
    member.Activity = TaskType::None;
    NotifyAll(RaidPlayerResourcesForTaskRanOutMessage{.Username = member.Player.Username});
}

/// Completes one cycle of the member's task. The member is notified of the completed task, and the others of
/// the items that it yields.
void RaidRun::Complete(RaidRunMember &member)
{
    const auto &task = *member.Task;
    const auto activity = member.Activity;
    const auto taskId = std::uint8_t(task.TaskId);
    const bool isPlundering = activity == TaskType::Plundering;
    const auto amount = std::uint8_t(isPlundering ? 0 : std::clamp(task.GetYield(member), 0, MaxYield));
    const RaidExperience experience(activity, &task);
    member.Player.AddExperience(experience.Skill, experience.Experience);
    if (task.Costs.empty()) {
        gameServer.Notify(member.Player, RaidPlayerCompletedTaskMessage{
                                             .TaskType = activity, .TaskId = taskId, .AmountToGive = amount});
        if (!isPlundering)
            NotifyAll(RaidAddLootToVaultMessage{.ItemId = task.ItemReward,
                                                .Amount = amount,
                                                .PlayerId = IndexOf(member)},
                      &member);
    } else {
        gameServer.Notify(member.Player, RaidPlayerCompletedTasWithCostsMessage{.TaskType = activity,
                                                                                .TaskId = taskId,
                                                                                .AmountToGive = amount,
                                                                                .AmountToTake = 1});
        NotifyAll(RaidAddAndRemoveItemFromVaultMessage{.ItemIdToAdd = task.ItemReward,
                                                       .AmountToAdd = amount,
                                                       .ItemsToRemove = task.Costs,
                                                       .PlayerId = IndexOf(member)},
                  &member);
    }
    if (!isPlundering)
        vault.AddProduct(task.ItemReward, amount, fortress, party.size());
    vault.RemoveCosts(task.Costs);
    constexpr int bronzeBar = 3;
    if (activity == TaskType::Mining) // bars cannot be obtained in any other way
        AddToVault(member, bronzeBar, 1);
    if (!isPlundering)
        return;
    WeightedItemLoot loot(Random(std::uint64_t(random.Next(1'000'000))));
    for (const auto &row : level.PlunderingRaidLoot)
        loot.AddEntry(row, row.Weight);
    if (const auto found = loot.GetLoot(); found && found->ItemId != EnemyLoot::Nothing)
        AddToVault(member, found->ItemId, found->ItemAmount);
}

void RaidRun::AddToVault(const RaidRunMember &member, int itemId, int amount)
{
    vault.AddProduct(itemId, amount, fortress, party.size());
    NotifyAll(RaidAddLootToVaultMessage{.ItemId = itemId, .Amount = amount, .PlayerId = IndexOf(member)});
}

void RaidRun::Give(const Item &item, int amount)
{
    if (!party.empty())
        AddToVault(*party.front(), item.ItemId, amount);
}

bool RaidRun::UseItem(Player &player, const Item &item)
{
    auto *member = Find(player);
    if (!member || !vault.HasItem(item.ItemId, 1))
        return false;
    if (RaidRefinement::IsGemstone(item)) {
        const RaidRefinement refinement(item, member->Weapon(), player);
        if (!refinement.Result)
            return false;
        vault.RemoveItem(item.ItemId, 1);
        member->Equipment.PutOn(*refinement.Result);
        NotifyAll(RaidPlayerRefinedWeaponMessage{.PlayerUsername = player.Username,
                                                 .RefinedItemId = refinement.Result->ItemId,
                                                 .GemstoneItemId = item.ItemId});
        return true;
    }
    if (item.EquipmentSlot == EquipmentSlot::None || item.EquipmentSlot == EquipmentSlot::Ammunition ||
        !HasLevelFor(item, player))
        return false;
    Equip(*member, item);
    return true;
}

/// Equips the item, and unequips the items that it replaces. Only sends separate messages for replaced items
/// in other slots, such as a shield for a two-handed weapon.
void RaidRun::Equip(RaidRunMember &member, const Item &item)
{
    const Item *replacedItem = nullptr;
    for (const auto *equippedItem : member.Equipment.FindReplacedItems(item))
        if (equippedItem->EquipmentSlot == item.EquipmentSlot)
            replacedItem = equippedItem;
        else
            TakeOff(member.Player, *equippedItem);
    vault.SwapEquipment(item, replacedItem);
    member.Equipment.PutOn(item);
    NotifyAll(RaidPlayerEquippedItemMessage{.Username = member.Player.Username,
                                            .ItemId = item.ItemId,
                                            .UnequippedItemId = replacedItem ? replacedItem->ItemId : 0});
}

bool RaidRun::TakeOff(Player &player, const Item &item)
{
    auto *member = Find(player);
    if (!member || !member->Equipment.Contains(item.ItemId))
        return false;
    member->Equipment.TakeOff(item);
    vault.AddItem(item.ItemId, 1);
    NotifyAll(RaidPlayerUnequippedItemMessage{.Username = player.Username, .ItemId = item.ItemId});
    return true;
}
