#include "state/skilling/TaskManager.h"

#include "base/EnumKey.h"
#include "base/Log.h"
#include "base/NumberFormat.h"
#include "base/Utf8.h"
#include "data/player/BoostManager.h"
#include "data/quests/QuestDatabase.h"
#include "data/skilling/Plundering.h"
#include "engine/Clock.h"
#include "engine/CycleProgress.h"
#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "session/NetworkClient.h"
#include "session/Requests.h"
#include "state/ActivityManager.h"
#include "state/account/Achievements.h"
#include "state/account/NotificationsManager.h"
#include "state/clan/GuildManager.h"
#include "state/player/Constants.h"
#include "state/player/PlayerData.h"
#include "state/player/UpgradeManager.h"
#include "state/skilling/IdleReason.h"
#include "ui/navigation/TutorialState.h"
#include "ui/popups/GenericPopup.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/Popups.h"

namespace
{
void UnlockTaskAchievements(const JobTask &task)
{
    constexpr int watermelonField = 5;
    if (task.IdentifiableType == "dishes") {
        Achievements::Unlock(AchievementType::CookSpecialDish);
        if (task.Name == "power_pizza")
            Achievements::Unlock(AchievementType::CookPizza);
    } else if (task.IdentifiableType == "silver") {
        Achievements::Unlock(AchievementType::SmithSilverJewelry);
    } else if (task.Skill == Skill::Farming && task.TaskId == watermelonField) {
        Achievements::Unlock(AchievementType::FarmWatermelon);
    } else if (task.IdentifiableType == "astronomical") {
        Achievements::Unlock(AchievementType::SmithAstronomicalArmour);
    }
}

void UnlockPlunderingAchievements(const JobTask &task)
{
    if (task.TaskId == 0)
        Achievements::Unlock(AchievementType::PlunderSmallVillage);
    else if (Utf8::Lowercase(task.Name).find("royal") != std::string::npos)
        Achievements::Unlock(AchievementType::PlunderRoyalClan);
}

/// Warns that the inventory has too little space for plundering. Waits until the player has closed the
/// current message, because it may list loot that did not fit.
Routine<> WarnOfLittleSpace()
{
    const auto warning = Markup::Localized("missing_inventory_space_plundering");
    auto &popups = PopupManager::Instance();
    if (popups.PopupIsActive(HardPopup::GenericPopup) &&
        popups.GetPopup<GenericPopup>()->message.Text() == warning)
        co_return; // The warning is already open, because a double click has started the task twice.
    co_await Popups::UntilMessageIsClosed();
    Popups::ShowMessage(warning);
}
} // namespace

TaskManager::TaskManager()
{
    Subscribe(PlayerData::OnLoginDataInitialized, [this] { Resume(); });
    Subscribe(PlayerData::OnLoginDataReloaded, [this] { Resume(); });
    Subscribe(NetworkClient::OnTaskStartedMessageReceived,
              [this](const auto &message) { OnTaskStarted(TaskType(message.TaskType), message.TaskId); });
    Subscribe(NetworkClient::OnTaskCompleteMessageReceived,
              std::bind_front(&TaskManager::OnTaskCompleted, this));
    Subscribe(NetworkClient::OnPlunderTaskCompleteMessageReceived,
              std::bind_front(&TaskManager::OnPlunderCompleted, this));
    Subscribe(NetworkClient::OnPlunderTaskFailMessageReceived, [this] { OnPlunderFailed(); });
}

void TaskManager::SetupTasks(const OrderedMap<TaskType, TaskDatabase::TasksById> &tasks)
{
    Tasks = tasks;
    OnTasksInitialized();
}

void TaskManager::RequestTask(TaskType type, int taskId, bool useInventoryConsumables, int actionAfterQuest)
{
    ActivityManager::Begin(Activity::Task, [=] {
        // After a quest, the server can start a task automatically. The response to this sync request arrives
        // after that task and before the requested one.
        if (PlayerData::Instance().Quests.MayStartAnotherTask())
            NetworkClient::SendData(RequestPetsInfoMessage());
        if (actionAfterQuest < 0)
            NetworkClient::SendData(StartTaskMessage{
                .TaskType = int(type), .TaskId = taskId, .UseInventoryConsumables = useInventoryConsumables});
        else
            NetworkClient::SendData(StartQuestMessage{.TaskType = int(type),
                                                      .TaskId = taskId,
                                                      .UseInventoryConsumables = useInventoryConsumables,
                                                      .QuestActionIndex = std::uint8_t(actionAfterQuest)});
    });
}

void TaskManager::StartTask(TaskType type, int taskId)
{
    const auto *task = FindTask(type, taskId);
    if (!task || task->Disabled)
        return;
    ActivityManager::OnStartedByServer(Activity::Task);
    TryCancelActiveTask();
    LatestTask = task;
    ActiveTask = RunningTask{type, task, task->GetProduct(), BoostManager::GetTaskTimeWithModifiers(*task)};
    taskStart = cycleStart = Clock::Now();
    SubscribeToBoosts();
    if (!TutorialState::IsCompleted())
        taskRoutines.Start(StopAfterOneCycle());
    Log::Info("Task started, subscribed to relevant events. Task time: " +
              NumberFormat::Invariant(ActiveTask->CurrentTaskTimeWithModifiers) + " - " + task->Name);
    ScheduleTaskNotification(*ActiveTask);
    OnStartTask(*task);
}

bool TaskManager::TryCancelActiveTask()
{
    stoppedOnClient.reset();
    if (!ActiveTask)
        return false;
    const auto &task = *ActiveTask->Task;
    ActiveTask.reset();
    taskSubscriptions.Clear();
    taskRoutines.StopAll();
    Log::Info("Task ended, unsubscribed from relevant events.");
    NotificationsManager::DismissAllDisplayed();
    OnCancelTask(task);
    return true;
}

void TaskManager::Reset()
{
    TryCancelActiveTask();
    Log::Info("Active task cancelled.");
}

void TaskManager::ResetTimer()
{
    cycleStart = Clock::Now();
}

bool TaskManager::IsActive(TaskType type, int taskId) const
{
    return ActiveTask && ActiveTask->TaskType == type && ActiveTask->Task->TaskId == taskId;
}

bool TaskManager::IsRequested(TaskType type, int taskId) const
{
    return Requests::CountUnanswered<StartTaskMessage>(
        [=](const auto &start) { return start.TaskType == int(type) && start.TaskId == taskId; });
}

bool TaskManager::RunsOnServer(TaskType type, int taskId) const
{
    return IsActive(type, taskId) || stoppedOnClient == std::pair(type, taskId);
}

float TaskManager::GetCurrentTaskTime() const
{
    return ActiveTask ? ActiveTask->CurrentTaskTimeWithModifiers / 1000 : 0;
}

float TaskManager::CurrentTaskTimer() const
{
    return GetCycleProgress() * GetCurrentTaskTime();
}

float TaskManager::GetCycleProgress() const
{
    return float(CycleProgress(cycleStart, GetCurrentTaskTime()));
}

float TaskManager::CurrentTaskTotalTimeRan() const
{
    return ActiveTask ? float(Clock::Now() - taskStart) : 0;
}

float TaskManager::GetExperiencePerCompletion(const JobTask &task) const
{
    return TaskCompletion{.Task = task, .Consumable = IsActive(task) ? GetConsumableInUse() : std::nullopt}
        .GetTaskExperience();
}

const JobTask *TaskManager::FindTask(TaskType type, int taskId) const
{
    const auto *tasks = Tasks.Find(type);
    return tasks && tasks->Contains(taskId) ? tasks->At(taskId) : nullptr;
}

const JobTask *TaskManager::TryGetTaskByName(std::string_view name) const
{
    for (const auto &[type, tasks] : Tasks)
        for (const auto &[id, task] : tasks)
            if (task->Name == name)
                return task;
    return nullptr;
}

void TaskManager::ScheduleTaskNotification(const RunningTask &running)
{
    const auto schedule = [](const Markup::TrustedText &title, const Markup::TrustedText &message) {
        NotificationsManager::Instance().ScheduleNotification(
            NotificationType::OfflineProgress, title, message, Constants::GetOfflineProgressEndTime());
    };
    const auto &username = PlayerData::Instance().Username;
    const auto next = PlayerData::Instance().Quests.PredictLastTask(*running.Task);
    const auto &last = *next.Task;
    if (next.FinalQuest)
        schedule(Markup::Localized("local_notification_offline_progress_title"),
                 Markup::Localized("quest_completed", {Markup::Localized(next.FinalQuest->TitleLocKey)}));
    else if (last.Costs.empty())
        schedule(Markup::Localized("local_notification_offline_progress_title"),
                 Markup::Localized(
                     "local_notification_offline_progress_message",
                     {username, Markup::Localized(EnumKey(last.Skill)), Markup::Localized(last.Name)}));
    else
        schedule(Markup::Localized("local_notification_offline_progress_no_resources_title"),
                 Markup::Localized("local_notification_offline_progress_no_resources_message", {username}));
}

std::string TaskManager::LoadSpriteByTaskType(TaskType type, std::string_view itemName)
{
    if (type == TaskType::Woodcutting)
        return "ItemIcons/log";
    return type == TaskType::Mining ? "ItemIcons/ore" : "ItemIcons/" + std::string(itemName);
}

void TaskManager::Resume()
{
    TryCancelActiveTask();
    const auto &login = NetworkClient::SessionLoginData;
    if (!login || !login->SkillingOfflineProgress)
        return;
    const auto type = login->SkillingOfflineProgress->TaskTypeToContinue;
    const auto *task = FindTask(type, login->SkillingOfflineProgress->TaskIdToContinue);
    if (task && IdleReason::DescribeMissing(*task).empty()) // The server also sends a task that has ended.
        StartTask(type, task->TaskId);
}

void TaskManager::OnTaskStarted(TaskType type, int taskId)
{
    const auto task = Requests::GetAnsweredRequest<StartTaskMessage>();
    const auto quest = Requests::GetAnsweredRequest<StartQuestMessage>();
    // If the task is already running, it continues to use consumables.
    if (task || quest)
        UseInventoryConsumables = (task ? task->UseInventoryConsumables : quest->UseInventoryConsumables) ||
                                  (RunsOnServer(type, taskId) && UseInventoryConsumables);
    StartTask(type, taskId);
    if (type == TaskType::Plundering && IsActive(type, taskId))
        BeginPlundering();
}

void TaskManager::OnTaskCompleted(const CompleteTaskMessage &message, const JobTask &task)
{
    // Starts the task again on the client if the server has continued it. Tutorial tasks end after one cycle.
    if (!IsActive(task) && TutorialState::IsCompleted() && task.CanAfford(1) &&
        !Requests::CountUnanswered<QuitTutorialMessage>())
        StartTask(TaskType(message.TaskType), message.TaskId);
    const bool wasRunning = IsActive(task); // Checked first: using up the last materials stops the task.
    Apply({.Task = task,
           .ItemAmount = message.ItemAmount,
           .UpgradeInteraction = TaskUpgradeInteraction(message.UpgradeInteraction),
           .PotionInteraction = TaskPotionInteraction(message.PotionInteraction)});
    if (!wasRunning)
        return;
    FinishCycle(task);
}

/// Resets the results and warns if the inventory has too little space. Not called for a task that was resumed
/// after login, which keeps its results.
void TaskManager::BeginPlundering()
{
    PlunderingResults = {};
    if (PlayerData::Instance().Inventory.GetFreeInventorySpace() <
        Plundering::CountLootWithoutSlot(*ActiveTask->Task))
        taskRoutines.Start(WarnOfLittleSpace());
}

void TaskManager::OnPlunderCompleted(const CompletePlunderTaskMessage &message, const JobTask &task)
{
    const bool isFound = message.ReceivedItemId > EnemyLoot::Nothing;
    const auto *foundItem = isFound ? &ItemDatabase::GetItem(message.ReceivedItemId) : nullptr;
    const float experience = GetExperiencePerCompletion(task); // Before a consumable is used up.
    // Gives the experience, but removes no materials, as if an upgrade had saved them.
    Apply({.Task = task, .UpgradeInteraction = TaskUpgradeInteraction::UpgradeSaveCosts});
    if (foundItem)
        PlayerData::Instance().Inventory.AddItem(*foundItem, message.ReceivedItemAmount, true);
    UnlockPlunderingAchievements(task);
    if (!IsActive(task))
        return;
    UpdateCycleTime();
    ResetTimer();
    PlunderingResults.CountSuccess(experience);
    if (foundItem)
        PlunderingResults.CountFound(foundItem->ItemId, message.ReceivedItemAmount);
}

/// Counts a failed attempt. The progress bar continues, because only a success starts a new cycle.
void TaskManager::OnPlunderFailed()
{
    if (ActiveTask && ActiveTask->TaskType == TaskType::Plundering)
        ++PlunderingResults.CurrentSessionFailedPlunders;
}

void TaskManager::Apply(TaskCompletion completion) const
{
    completion.RunningTaskType = ActiveTask ? ActiveTask->TaskType : TaskType::None;
    completion.Consumable = GetConsumableInUse();
    auto &player = PlayerData::Instance();
    for (const auto &[skill, amount] : completion.GetExperience())
        player.Skills.AddExperience(skill, amount, true);
    player.Inventory.Apply(completion.GetItems());
}

void TaskManager::FinishCycle(const JobTask &task)
{
    const bool materialsRanOut = !task.CanAfford(1);
    if (materialsRanOut)
        Popups::ShowLocalizedToast("task", "ran_out_of_resources");
    if (materialsRanOut || !TutorialState::IsCompleted())
        TryCancelActiveTask();
    UpdateCycleTime(); // A new level can make a better tool in the toolbelt usable.
    ResetTimer();
    UnlockTaskAchievements(task);
}

void TaskManager::SubscribeToBoosts()
{
    const auto updateCycleTime = [this] { UpdateCycleTime(); };
    taskSubscriptions.Subscribe(PlayerEquipment::OnEquipItem, updateCycleTime);
    taskSubscriptions.Subscribe(PlayerEquipment::OnUnequipItem, updateCycleTime);
    taskSubscriptions.Subscribe(PlayerPotions::OnPotionEffectsModified, updateCycleTime);
    taskSubscriptions.Subscribe(PlayerEnchantments::OnEnchantmentsChanged, updateCycleTime);
    taskSubscriptions.Subscribe(UpgradeManager::OnUpgradePurchased, updateCycleTime);
    taskSubscriptions.Subscribe(UpgradeManager::OnUpgradesCleared, updateCycleTime);
    taskSubscriptions.Subscribe(GuildManager::OnGuildJoinedOrLeft, updateCycleTime);
    taskSubscriptions.Subscribe(GuildManager::OnGuildDetailsChanged, updateCycleTime);
    const auto schedule = [this] { ScheduleTaskNotification(*ActiveTask); };
    taskSubscriptions.Subscribe(PlayerData::OnUsernameChanged, schedule);
    // Schedules the task's desktop notification again when the quests arrive, because they can change which
    // task comes next.
    taskSubscriptions.Subscribe(NetworkClient::OnReceiveQuests, schedule);
    for (auto *event : {&TutorialState::OnStageChanged, &TutorialState::OnFTUEProgressed})
        taskSubscriptions.Subscribe(*event, [this] { TryCancelActiveTask(); });
    taskSubscriptions.Subscribe(PlayerInventory::OnInventoryUpdated, [this] {
        if (!ActiveTask->Task->CanAfford(1))
            StopOnClient();
    });
}

void TaskManager::StopOnClient()
{
    if (!ActiveTask)
        return;
    const std::pair task(ActiveTask->TaskType, ActiveTask->Task->TaskId);
    TryCancelActiveTask();
    stoppedOnClient = task;
}

void TaskManager::UpdateCycleTime()
{
    if (!ActiveTask)
        return;
    cycleStart = Clock::Now() - CurrentTaskTimer(); // Keeps the progress of the current cycle.
    ActiveTask->CurrentTaskTimeWithModifiers = BoostManager::GetTaskTimeWithModifiers(*ActiveTask->Task);
}

Routine<> TaskManager::StopAfterOneCycle()
{
    co_await Clock::Seconds(GetCurrentTaskTime());
    TryCancelActiveTask();
}

std::optional<ConsumableBoost> TaskManager::GetConsumableInUse() const
{
    if (!ActiveTask || !UseInventoryConsumables)
        return std::nullopt;
    return PlayerData::Instance().Inventory.TryGetBoostFromInventoryConsumable(ActiveTask->Task->Skill);
}
