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

/// The task that the server runs for the player.
struct RunningTask {
    ::TaskType TaskType = {};
    const JobTask *Task = nullptr;
    const Item *ItemReward = nullptr;       ///< null for a task without a product
    float CurrentTaskTimeWithModifiers = 0; ///< one cycle in milliseconds; it follows the player's boosts
};

/// Knows which skilling task is running and how far its cycle has come. The server starts, completes and
/// ends tasks: each completion is passed on to skills and inventory, and the timer only moves the bar.
class TaskManager : public SceneSingleton<TaskManager>
{
public:
    static inline Event<const JobTask &> OnStartTask;
    /// `ActiveTask` is already none.
    static inline Event<const JobTask &> OnCancelTask;
    static inline Event<> OnTasksInitialized;

    OrderedMap<TaskType, TaskDatabase::TasksById> Tasks;
    std::optional<RunningTask> ActiveTask;
    const JobTask *LatestTask = nullptr; ///< the running one, or the last; null before the first
    /// Whether the running task uses up a consumable with each completion, for more experience.
    bool UseInventoryConsumables = false;
    PlunderingRun Plunders;

    TaskManager();

    void SetupTasks(const OrderedMap<TaskType, TaskDatabase::TasksById> &tasks);

    /// Asks the server to start a task, as a quest's action when one is given. Nothing changes before it
    /// answers. Asking for a task that it still runs keeps the choice of consumables.
    /// Loot that is still to be collected would be lost, so the player is asked first.
    void RequestTask(TaskType type, int taskId, bool useInventoryConsumables, int questActionIndex = -1);
    /// Takes up a task that the server already runs. An unknown or disabled one is ignored.
    void StartTask(TaskType type, int taskId);
    /// Stops the task here; the server is not told. False when none was running.
    bool TryCancelActiveTask();
    /// For whoever takes the player over: a fight, a raid, a clan event.
    void Reset();
    void ResetTimer();

    bool IsActive(TaskType type, int taskId) const;
    /// The server has been asked for it, and its answer is still to come.
    bool IsRequested(TaskType type, int taskId) const;
    /// True for the running task, and for one that stopped here for want of materials while the server has
    /// not ended it yet: the server looks only when a cycle is over.
    bool RunsOnServer(TaskType type, int taskId) const;
    /// Seconds of one cycle. This and the next three are 0 without a running task.
    float GetCurrentTaskTime() const;
    /// Seconds into the current cycle.
    float CurrentTaskTimer() const;
    /// The same from 0 to 1, for the bar.
    float GetCycleProgress() const;
    /// Seconds since the task was started.
    float CurrentTaskTotalTimeRan() const;

    /// The experience of one completion, with the consumable's share if the task is the running one.
    float GetExperiencePerCompletion(const JobTask &task) const;

    /// Null when there is no such task.
    const JobTask *FindTask(TaskType type, int taskId) const;
    const JobTask *TryGetTaskByName(std::string_view name) const;
    /// For when the player has left and his materials have run out, or his time.
    static void ScheduleTaskNotification(const RunningTask &running);

    // Without a caller in the game.
    /// The name of the icon that stands for what such a task yields.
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

    void FollowPlayer();
    /// The server runs it on for now: its next completion brings it back.
    void StopOnlyHere();
    void UpdateCycleTime();
    Routine<> StopAfterOneCycle();
    bool IsActive(const JobTask &task) const { return ActiveTask && ActiveTask->Task == &task; }
    std::optional<ConsumableBoost> GetConsumableInUse() const;

    std::optional<std::pair<TaskType, int>> stoppedOnlyHere;
    double taskStart = 0;
    double cycleStart = 0;
    Subscriptions whileRunning;
    Routines duringTask; ///< stop with it
};
