#pragma once

#include <atomic>
#include <functional>
#include <memory>

/// Tracks how much memory is used by received data that has not been processed yet. The receiver stops
/// reading while the backlog is full. Thread-safe.
class Backlog
{
public:
    /// Represents received data that has not been processed. The data counts towards the limit until the last
    /// copy of its entry is destroyed. Entries may outlive the backlog.
    using Entry = std::shared_ptr<void>;

    explicit Backlog(size_t limit);

    Entry Add(size_t payloadSize) const;
    bool IsFull() const;
    /// Calls `callback` once on a handler thread, as soon as the backlog is below its limit.
    void CallWhenNotFull(std::function<void()> callback) const;

private:
    struct State;

    const std::shared_ptr<State> state;
};
