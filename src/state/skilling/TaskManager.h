#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "base/Event.h"
#include "data/skilling/TaskCompletion.h"
#include "data/skilling/TaskDatabase.h"
#include "engine/Routine.h"
#include "state/SceneSingleton.h"
#include "state/skilling/PlunderingRun.h"

struct CompletePlunderTaskMessage;
struct CompleteTaskMessage;

/// The skilling task that is currently running.
struct RunningTask {
    ::TaskType TaskType = {};
    const JobTask *Task = nullptr;
    const Item *ItemReward = nullptr;       ///< The product of each cycle. `nullptr` if there is none.
    float CurrentTaskTimeWithModifiers = 0; ///< Milliseconds per cycle, including the player's speed boosts.
};

/// Knows the running skilling task and the progress of its current cycle. The server starts, completes and
/// ends tasks. When the server reports a completed cycle, this class adds the experience and items. The timer
/// in this class is only for the progress bar.
class TaskManager : public SceneSingleton<TaskManager>
{
public:
    static inline Event<const JobTask &> OnStartTask;
    /// Raised when a task has ended, after `ActiveTask` was cleared.
    static inline Event<const JobTask &> OnCancelTask;
    static inline Event<> OnTasksInitialized;

    OrderedMap<TaskType, TaskDatabase::TasksById> Tasks;
    std::optional<RunningTask> ActiveTask;
    /// The running task. If none is running, the last one. `nullptr` before the first task.
    const JobTask *LatestTask = nullptr;
    /// Whether the running task uses up a consumable in each cycle to gain more experience.
    bool UseInventoryConsumables = false;
    PlunderingRun PlunderingResults;

    TaskManager();

    void SetupTasks(const OrderedMap<TaskType, TaskDatabase::TasksById> &tasks);

    /// Requests a task from the server. If loot would be lost, the player has to confirm first.
    /// `actionAfterQuest` is a `QuestPlayerAction`, or -1 if the task does not belong to a quest.
    void RequestTask(TaskType type, int taskId, bool useInventoryConsumables, int actionAfterQuest = -1);
    /// Starts the task on the client after the server has started it. Ignores unknown and disabled tasks.
    void StartTask(TaskType type, int taskId);
    /// Stops the task on the client, without notifying the server. Returns false if no task was running.
    bool TryCancelActiveTask();
    /// Called when a fight, raid or clan event begins. Stops the task on the client.
    void Reset();
    void ResetTimer();

    bool IsActive(TaskType type, int taskId) const;
    /// Whether the client has requested the task and the server has not responded yet.
    bool IsRequested(TaskType type, int taskId) const;
    /// Whether the task is running on the server. If materials run out, the client stops the task
    /// immediately, but the server only at the end of the cycle.
    bool RunsOnServer(TaskType type, int taskId) const;
    /// How long each cycle of the running task takes, in seconds. 0 if no task is running.
    float GetCurrentTaskTime() const;
    /// Seconds since the task's current cycle began. 0 if no task is running.
    float CurrentTaskTimer() const;
    /// The progress of the current cycle, from 0 to 1.
    float GetCycleProgress() const;
    /// Seconds since the task was started. 0 if no task is running.
    float CurrentTaskTotalTimeRan() const;

    /// The experience for one cycle of the task. For the running task, includes the bonus from consumables.
    float GetExperiencePerCompletion(const JobTask &task) const;

    /// Returns `nullptr` if the task does not exist.
    const JobTask *FindTask(TaskType type, int taskId) const;
    const JobTask *TryGetTaskByName(std::string_view name) const;
    /// Schedules a desktop notification for the end of the offline progress.
    static void ScheduleTaskNotification(const RunningTask &running);

    /// The name of the icon for products of this type of task. Currently unused.
    static std::string LoadSpriteByTaskType(TaskType type, std::string_view itemName);

private:
    void Resume();
    void OnTaskStarted(TaskType type, int taskId);
    void OnTaskCompleted(const CompleteTaskMessage &message, const JobTask &task);
    void BeginPlundering();
    void OnPlunderCompleted(const CompletePlunderTaskMessage &message, const JobTask &task);
    void OnPlunderFailed();
    void Apply(TaskCompletion completion) const;
    void FinishCycle(const JobTask &task);

    void SubscribeToBoosts();
    /// Stops the task on the client because materials ran out. If the server still completes a cycle, the
    /// task starts here again.
    void StopOnClient();
    void UpdateCycleTime();
    Routine<> StopAfterOneCycle();
    bool IsActive(const JobTask &task) const { return ActiveTask && ActiveTask->Task == &task; }
    std::optional<ConsumableBoost> GetConsumableInUse() const;

    std::optional<std::pair<TaskType, int>> stoppedOnClient;
    double taskStart = 0;
    double cycleStart = 0;
    Subscriptions taskSubscriptions;
    Routines taskRoutines; ///< Stopped when the task ends.
};
