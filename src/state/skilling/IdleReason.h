#pragma once

#include "state/SceneSingleton.h"
#include "state/skilling/TaskManager.h"

/// Knows why the player is idle: which task or other activity has stopped, and the reason. It may have
/// stopped while the player was offline.
class IdleReason : public SceneSingleton<IdleReason>
{
public:
    IdleReason();

    /// The last task, if it stopped because materials or inventory space ran out. `nullptr` if a task is
    /// running, the last task ended for another reason, or another activity has begun.
    const RunningTask *StoppedTask() const;
    /// What the stopped task lacks, as text for the player, such as "Out of tin ore". Empty if no task has
    /// stopped or it could continue now.
    std::string DescribeStoppedTask() const;
    /// The task, fight, clan event or raid that ended while the player was offline, and the reason, as text
    /// for the player. Empty if the activity continued.
    std::string DescribeOfflineEnd() const;

    /// Describes a fight, clan event or raid that ended because the player signed out, as text for the
    /// player. If the player can fight the same boss again without another key, the text says that instead,
    /// such as "Devil: The door is open".
    static std::string DescribeInterruptedActivity(const std::string &name);
    /// What the task lacks, as text for the player, such as "Out of tin ore". Empty if the task can continue.
    static std::string DescribeMissing(const JobTask &task);
    /// Whether the player is in a fight, clan event or raid. Tasks do not count.
    static bool IsInNonTaskActivity();

private:
    void StoreTaskFromLogin();
    static void SaveCurrentActivity();

    std::optional<RunningTask> lastTask;
    std::string interruptedActivity;
};
