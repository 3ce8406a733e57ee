#pragma once

#include <cstdint>
#include <deque>
#include <optional>

#include "data/Enums.h"

/// The task that the player has chosen for a preparation activity with several tasks. The server's messages
/// contain only the type of activity, so this class stores the requested tasks until the server responds.
class RaidTaskChoice
{
public:
    struct Choice {
        ::TaskType TaskType = {};
        std::uint8_t TaskId = 0;
        bool operator==(const Choice &) const = default;
    };

    /// The last requested task, otherwise the running one.
    const std::optional<Choice> &Current() const;
    /// Requests the task, or ends it if it is the current one.
    void Press(Choice choice);
    /// Requests the task even if it is the current one.
    void Start(Choice choice);
    void Stop();

    void OnStarted();
    void OnRefused();
    /// Called when the running task has ended. Newer requests may still be unanswered.
    void OnEnded() { running.reset(); }
    void Forget();

private:
    std::deque<std::optional<Choice>> requested; ///< Oldest first.
    std::optional<Choice> running;
};
