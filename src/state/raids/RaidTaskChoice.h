#pragma once

#include <cstdint>
#include <deque>
#include <optional>

#include "data/Enums.h"

/// The task that the player has chosen in a preparation activity with several tasks. The server's messages
/// contain only the activity and not the task, so this class stores the requested tasks.
class RaidTaskChoice
{
public:
    struct Choice {
        ::TaskType TaskType = {};
        std::uint8_t TaskId = 0;
        bool operator==(const Choice &) const = default;
    };

    /// The task that the player has requested last, or the running task if the server has answered all
    /// requests.
    const std::optional<Choice> &Current() const;
    /// Requests the task. If it is already the current task, ends it instead.
    void Toggle(Choice choice);
    /// Requests the task, even if it is already the current one.
    void Start(Choice choice);
    void Stop();

    void OnStarted();
    void OnRejected();
    /// Called when the running task has ended. Keeps the requests that are still unanswered.
    void OnEnded() { running.reset(); }
    void Clear();

private:
    std::deque<std::optional<Choice>> requestedTasks; ///< Tasks whose requests are unanswered, oldest first.
    std::optional<Choice> running;
};
