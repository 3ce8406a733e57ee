#pragma once

#include "state/SceneSingleton.h"
#include "state/skilling/TaskManager.h"

/// Knows why the player is idle: the reason why the last task stopped, also if that happened while the player
/// was offline.
class IdleReason : public SceneSingleton<IdleReason>
{
public:
    IdleReason();

    /// The last task, if it stopped because it could not continue. `nullptr` while a task is running, if the
    /// task ended for another reason, or after another activity has begun.
    const RunningTask *StoppedTask() const;
    /// What the stopped task lacks, such as "Out of tin ore". Empty if the task could continue now.
    std::string Describe() const;
    /// The activity that ended while the player was offline, with the reason: a task, a fight, a clan event
    /// or a raid. Empty if the activity continued or has brought rewards.
    std::string DescribeOfflineEnd() const;
    /// The text key of the fight, clan event or raid that was running when the player last signed out. Empty
    /// if there was none.
    const std::string &InterruptedActivity() const { return interruptedActivity; }

    /// Describes a fight, clan event or raid that ended because the player signed out, such as "Devil: The
    /// door is open" if the player can still fight the boss without another key.
    static std::string DescribeInterruptedActivity(const std::string &name);
    /// What the task lacks, as text for the player. Empty if the task can continue.
    static std::string DescribeMissing(const JobTask &task);
    /// Whether the player is in a fight, clan event or raid. The player is then neither idle nor working on a
    /// task.
    static bool IsInOtherActivity();

private:
    void StoreTaskFromLogin();
    static void SaveCurrentActivity();

    std::optional<RunningTask> lastTask;
    std::string interruptedActivity;
};
