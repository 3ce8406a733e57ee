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

/// The skilling task that the server runs for the player.
struct RunningTask {
    ::TaskType TaskType = {};
    const JobTask *Task = nullptr;
    const Item *ItemReward = nullptr;       ///< `nullptr` for a task without a product.
    float CurrentTaskTimeWithModifiers = 0; ///< Milliseconds per cycle, including the player's boosts.
};

/// Knows the running skilling task and the progress of its current cycle. The server starts, completes and
/// ends tasks. When it reports a completed cycle, this class updates experience and items. The timer here is
/// only for the progress bar.
class TaskManager : public SceneSingleton<TaskManager>
{
public:
    static inline Event<const JobTask &> OnStartTask;
    /// Raised after `ActiveTask` was cleared.
    static inline Event<const JobTask &> OnCancelTask;
    static inline Event<> OnTasksInitialized;

    OrderedMap<TaskType, TaskDatabase::TasksById> Tasks;
    std::optional<RunningTask> ActiveTask;
    /// The running task, or the last one. `nullptr` before the first task.
    const JobTask *LatestTask = nullptr;
    /// Whether each completion of the running task uses a consumable to gain more experience.
    bool UseInventoryConsumables = false;
    PlunderingRun Plunders;

    TaskManager();

    void SetupTasks(const OrderedMap<TaskType, TaskDatabase::TasksById> &tasks);

    /// Requests a task from the server. Nothing changes until the server responds. `questActionIndex` starts
    /// the task as an action of a quest. If the same task is already running, it continues to use
    /// consumables. Asks for confirmation first if loot would be lost.
    void RequestTask(TaskType type, int taskId, bool useInventoryConsumables, int questActionIndex = -1);
    /// Shows a task that already runs on the server. Unknown and disabled tasks are ignored.
    void StartTask(TaskType type, int taskId);
    /// Stops the task on the client only; the server is not notified. Returns false if no task was running.
    bool TryCancelActiveTask();
    /// Stops the task because another activity begins, such as a fight, a raid or a clan event.
    void Reset();
    void ResetTimer();

    bool IsActive(TaskType type, int taskId) const;
    /// Whether the task was requested and the server has not responded yet.
    bool IsRequested(TaskType type, int taskId) const;
    /// Whether the server runs the task. Includes a task that has stopped here because materials ran out: the
    /// server notices that only at the end of the cycle.
    bool RunsOnServer(TaskType type, int taskId) const;
    /// Seconds per cycle, or 0 without a running task.
    float GetCurrentTaskTime() const;
    /// Seconds since the current cycle began, or 0 without a running task.
    float CurrentTaskTimer() const;
    /// Progress of the current cycle from 0 to 1, for the progress bar.
    float GetCycleProgress() const;
    /// Seconds since the task was started, or 0 without a running task.
    float CurrentTaskTotalTimeRan() const;

    /// The experience for one completion. Includes the bonus of the consumable in use if this is the running
    /// task.
    float GetExperiencePerCompletion(const JobTask &task) const;

    /// Returns `nullptr` if there is no such task.
    const JobTask *FindTask(TaskType type, int taskId) const;
    const JobTask *TryGetTaskByName(std::string_view name) const;
    /// Schedules a desktop notification for the time when the offline progress ends.
    static void ScheduleTaskNotification(const RunningTask &running);

    // The game does not use this function.

    /// The name of the icon for the products of this type of task.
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
    /// Stops the task on the client because materials ran out. The server may still complete a cycle, which
    /// starts the task here again.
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
