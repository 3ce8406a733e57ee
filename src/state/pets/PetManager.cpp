#include "state/pets/PetManager.h"

#include "base/Log.h"
#include "data/pets/PetDatabase.h"
#include "data/skilling/Plundering.h"
#include "engine/Clock.h"
#include "engine/CycleProgress.h"
#include "session/NetworkClient.h"
#include "state/player/PlayerData.h"
#include "state/skilling/TaskManager.h"
#include "ui/popups/Popups.h"

namespace
{
/// Finds a task of the pet for this skill. Logs an error and returns `nullptr` if the pet cannot do the task.
const JobTask *FindTask(Skill petSkill, int taskId)
{
    const auto type = PetTasks::GetTaskType(petSkill);
    const auto *task = type ? TaskManager::Instance().FindTask(*type, taskId) : nullptr;
    if (!task)
        Log::Error("A pet of " + EnumName(petSkill) + " can't work on task " + std::to_string(taskId));
    return task;
}

/// The item that the pet has brought. `nullptr` if there is none or the item is unknown.
const Item *FindReward(const PetCompletedTaskMessage &message)
{
    if (message.RewardItemId < 0 || message.RewardItemAmount < 1)
        return nullptr;
    const auto *item = ItemDatabase::FindItem(message.RewardItemId);
    if (!item)
        Log::Error("A pet brought the unknown item " + std::to_string(message.RewardItemId));
    return item;
}

/// Calls `action` with each item and its amount. Logs unknown items and skips them.
void ForEachKnownItem(const OrderedMap<int, int> &amounts, auto action)
{
    for (const auto &[itemId, amount] : amounts)
        if (const auto *item = ItemDatabase::FindItem(itemId))
            action(*item, amount);
        else
            Log::Error("Exception processing pet offline progress: There is no item " +
                       std::to_string(itemId));
}
} // namespace

PetManager::PetManager()
{
    Subscribe(NetworkClient::OnReceivePetInfos, std::bind_front(&PetManager::OnReceivePetInfos, this));
    Subscribe(NetworkClient::OnPetStartTaskConfirmationReceived,
              std::bind_front(&PetManager::OnTaskStarted, this));
    Subscribe(NetworkClient::OnPetTaskCancelled, [this] { OnTaskCancelled(); });
    Subscribe(NetworkClient::OnPetTaskCompleted, std::bind_front(&PetManager::OnTaskCompleted, this));
    Subscribe(NetworkClient::OnPetUpgradeConfirmationReceived,
              [this] { OnPetUpgradeConfirmationReceived(); });

    const auto requestPets = [] { NetworkClient::SendData(RequestPetsInfoMessage()); };
    Subscribe(PlayerData::OnLoginDataInitialized, requestPets);
    Subscribe(PlayerData::OnLoginDataReloaded, requestPets);
}

const JobTask *PetManager::GetActiveTask(Skill petSkill) const
{
    return ActiveTask && ActiveTask->Skill == petSkill ? ActiveTask : nullptr;
}

float PetManager::GetActiveTaskTimeMs() const
{
    return ActiveTask ? PetTasks::GetCycleTimeMs(*ActiveTask) : 0;
}

float PetManager::CurrentTaskTimer() const
{
    return GetCycleProgress() * GetActiveTaskTimeMs() / 1000;
}

float PetManager::GetCycleProgress() const
{
    return float(CycleProgress(cycleStart, GetActiveTaskTimeMs() / 1000));
}

float PetManager::CalculatePlunderingTaskSuccessChance(const JobTask &task) const
{
    return Plundering::CalculatePlunderingTaskSuccessChance(
        task, [this](Skill skill) { return GetPetLevel(skill); });
}

/// Adds what the pet has produced while the player was offline, and then removes what it has used. The server
/// uses the same order, so the items get the same slots.
void PetManager::ProcessOfflineProgressForPlayer(const std::optional<PetOfflineProgression> &progress)
{
    if (!progress)
        return;
    ForEachKnownItem(progress->ItemsReceived,
                     [](const Item &item, int amount) { Inventory().AddItem(item, amount, true); });
    ForEachKnownItem(progress->ItemsLost,
                     [](const Item &item, int amount) { Inventory().RemoveItem(item, amount); });
    if (!PetTasks::GetTaskType(progress->Skill))
        Log::Error("Pet's skill " + EnumName(progress->Skill) +
                   " doesn't have a task type. Can't process offline progression.");
}

void PetManager::SetupCurrentTaskFromLoginData(Skill petSkill, int petTaskId)
{
    if (ActiveTask) // The server has sent new login data during play.
        CancelTask();
    if (petSkill == Skill::None)
        return;
    if (const auto *task = FindTask(petSkill, petTaskId))
        ForceStartTaskWithoutInformingServer(*task);
}

void PetManager::OnPlayerReceivedExperience(Skill skill, float experienceGained)
{
    const auto petSkill = experiences.AddShareOfGain(skill, experienceGained);
    if (petSkill != Skill::None)
        OnPlayerGainedExperienceProcessed(petSkill, experienceGained);
}

void PetManager::ForceStartTaskWithoutInformingServer(const JobTask &task)
{
    ActiveTask = &task;
    ResetTimer();
    OnStartTask(task);
}

void PetManager::CancelTask()
{
    ActiveTask = nullptr;
    OnCancelTask();
}

void PetManager::ResetTimer()
{
    cycleStart = Clock::Now();
}

void PetManager::OnReceivePetInfos(const ReceivePetsInfoMessage &message)
{
    experiences = {};
    for (const auto &[skill, experience] : message.PetInfos)
        experiences.BySkill.Set(skill, experience);
    OnPetInfosInitialized(message);
}

void PetManager::OnTaskStarted(const StartPetTaskMessage &message)
{
    Popups::HideLoading();
    if (const auto *task = FindTask(message.Skill, message.TaskId))
        ForceStartTaskWithoutInformingServer(*task);
}

void PetManager::OnTaskCancelled()
{
    Popups::HideLoading();
    CancelTask();
}

void PetManager::OnTaskCompleted(const PetCompletedTaskMessage &message)
{
    if (!ActiveTask)
        return Log::Error("Active task is null! Can't complete task.");
    const auto &task = *ActiveTask;
    ResetTimer();
    if (message.TaskFailed)
        return OnTaskCompletedAndPacketProcessed(message.Skill);

    const float experience = PetTasks::GetExperience(task);
    experiences.Add(message.Skill, experience);
    PlayerData::Instance().Skills.AddExperience(message.Skill,
                                                PetTasks::GetPlayerExperienceShare(experience, task), true);
    // Adds the reward before removing the costs. The server uses the same order, so the items get the same
    // slots.
    const auto *reward = FindReward(message);
    if (reward && !Inventory().AddItem(*reward, message.RewardItemAmount, true))
        return Popups::ShowLocalized("inventory_too_full_to_hold_items_from_pet");
    for (const auto &[itemId, amount] : PetTasks::GetCosts(task))
        Inventory().RemoveItem(ItemDatabase::GetItem(itemId), amount);
    OnTaskCompletedAndPacketProcessed(message.Skill);
    if (message.StopTask && ActiveTask)
        CancelTask();
}

void PetManager::OnPetUpgradeConfirmationReceived()
{
    Popups::HideLoading();
    const auto *nextTier = PetDatabase::GetNextTierOfEquippedPet();
    if (!nextTier || !nextTier->CanUpgrade())
        return Log::Warning("The server has upgraded a pet that cannot be upgraded on the client");
    const auto &pet = ItemDatabase::GetItem(nextTier->PetItemId);
    PlayerData::Instance().Equipment.ReplaceEquippedItem(*PetDatabase::GetEquippedPet(), pet);
    for (const auto &[itemId, amount] : nextTier->Costs)
        Inventory().RemoveItem(ItemDatabase::GetItem(itemId), amount);
    OnPetUpgraded();
    Popups::ShowLocalized("pet_upgrade_completed", {pet}, {.Kind = MessageKind::Victory});
}
