#pragma once

#include <cstdint>
#include <deque>
#include <optional>

#include "data/Enums.h"

/// Which of several tasks the player has chosen for his work in a raid. The server's messages name only the
/// kind of work, so this remembers what was asked for until it answers.
class RaidTaskChoice
{
public:
    struct Choice {
        ::TaskType TaskType = {};
        std::uint8_t TaskId = 0;
        bool operator==(const Choice &) const = default;
    };

    /// What he has asked for last, or does.
    const std::optional<Choice> &Current() const;
    /// Asks for that task. The one that he has chosen already ends.
    void Press(Choice choice);
    /// Asks for it in any case.
    void Start(Choice choice);
    void Stop();

    void OnStarted();
    void OnRefused();
    /// A newer choice may still wait for its answer.
    void OnEnded() { running.reset(); }
    void Forget();

private:
    std::deque<std::optional<Choice>> requested; ///< the oldest first
    std::optional<Choice> running;
};
