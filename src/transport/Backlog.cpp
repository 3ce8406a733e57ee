#include "transport/Backlog.h"

#include <atomic>
#include <mutex>
#include <utility>

#include "transport/Network.h"

namespace
{
/// Approximate number of bytes that each entry needs in addition to its payload.
constexpr size_t OverheadPerEntry = 512;
} // namespace

struct Backlog::State {
    explicit State(size_t limit) : limit(limit) {}

    const size_t limit;
    std::atomic<size_t> total = 0;
    std::mutex mutex; // guards onNotFull
    std::function<void()> onNotFull;

    void NotifyIfNotFull()
    {
        const std::lock_guard lock(mutex);
        if (total <= limit && onNotFull)
            Network::RunOnHandlers(std::exchange(onNotFull, nullptr));
    }
};

Backlog::Backlog(size_t limit) : state(std::make_shared<State>(limit))
{
}

Backlog::Entry Backlog::Add(size_t payloadSize) const
{
    const auto size = payloadSize + OverheadPerEntry;
    state->total += size;
    return {state.get(), [state = state, size](void *) {
                state->total -= size;
                state->NotifyIfNotFull();
            }};
}

bool Backlog::IsFull() const
{
    return state->total > state->limit;
}

void Backlog::CallWhenNotFull(std::function<void()> callback) const
{
    {
        const std::lock_guard lock(state->mutex);
        state->onNotFull = std::move(callback);
    }
    state->NotifyIfNotFull();
}
