#pragma once

#include <atomic>
#include <memory>

/// How much memory the other side ties up with questions whose answers are not written yet. For any thread.
class Backlog
{
public:
    /// Counts for as long as a copy of it is kept, also beyond the life of the backlog.
    using Entry = std::shared_ptr<void>;

    /// For a question or an answer with a payload of that size. Null when that would be too much.
    Entry Add(size_t payloadSize);

private:
    const std::shared_ptr<std::atomic<size_t>> total = std::make_shared<std::atomic<size_t>>(0);
};
