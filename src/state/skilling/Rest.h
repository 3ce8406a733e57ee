#pragma once

#include "state/SceneSingleton.h"
#include "state/skilling/TaskManager.h"

/// Knows why the player rests: his last task could not go on, here or while he was away.
class Rest : public SceneSingleton<Rest>
{
public:
    Rest();

    /// The task that could not go on. Null while he works, when it ended for another reason, and once he has
    /// begun something else.
    const RunningTask *StoppedTask() const;
    /// What that task lacks, such as "Out of tin ore". Nothing when it could go on again.
    std::string Describe() const;

    /// A fight, an event or a raid has taken him over: he neither rests nor has a task.
    static bool IsTakenOver();

private:
    void NoteTaskOfLogin();

    std::optional<RunningTask> last;
};
