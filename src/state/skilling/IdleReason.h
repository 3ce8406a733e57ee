#pragma once

#include "state/SceneSingleton.h"
#include "state/skilling/TaskManager.h"

/// Knows why the player rests: his last task could not go on, here or while he was away.
class IdleReason : public SceneSingleton<IdleReason>
{
public:
    IdleReason();

    /// The task that could not go on. Null while he works, when it ended for another reason, and once he has
    /// begun something else.
    const RunningTask *StoppedTask() const;
    /// What that task lacks, such as "Out of tin ore". Nothing when it could go on again.
    std::string Describe() const;
    /// What has ended while he was away: that task, or else a fight, an event or a raid. Nothing for what
    /// went on, or was won.
    std::string DescribeOfflineEnd() const;
    /// The text key of the fight, event or raid that he was in when he left; empty without one.
    const std::string &InterruptedActivity() const { return leftBehind; }

    /// For a fight, an event or a raid that has ended because the player was away, such as "Devil: The door
    /// is open" if the key still counts.
    static std::string DescribeLeftBehind(const std::string &name);
    /// Nothing for a task that can go on.
    static std::string DescribeMissing(const JobTask &task);
    /// A fight, an event or a raid has taken him over: he neither rests nor has a task.
    static bool IsInOtherActivity();

private:
    void NoteTaskOfLogin();
    static void NoteWhatGoesOnlyWithHim();

    std::optional<RunningTask> last;
    std::string leftBehind;
};
