#pragma once

#include <atomic>
#include <functional>
#include <memory>

/// How much memory the other side ties up with what it has sent and nobody has dealt with yet. For any
/// thread.
class Backlog
{
public:
    /// Counts for as long as a copy of it is kept, also beyond the life of the backlog.
    using Entry = std::shared_ptr<void>;

    explicit Backlog(size_t limit);

    Entry Add(size_t payloadSize) const;
    bool IsFull() const;
    /// Runs it, on a thread for handlers, as soon as the backlog is no longer full.
    void WhenThereIsRoom(std::function<void()> then) const;

private:
    struct State;

    const std::shared_ptr<State> state;
};
