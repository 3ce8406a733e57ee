#include "transport/Backlog.h"

#include <atomic>
#include <mutex>
#include <utility>

#include "transport/Network.h"

namespace
{
/// Bytes. Approximate memory for managing one frame, whatever its size.
constexpr size_t Overhead = 512;
} // namespace

struct Backlog::State {
    explicit State(size_t limit) : limit(limit) {}

    const size_t limit;
    std::atomic<size_t> total = 0;
    std::mutex mutex; // guards whenThereIsRoom
    std::function<void()> whenThereIsRoom;

    void GoOnIfThereIsRoom()
    {
        const std::lock_guard lock(mutex);
        if (total <= limit && whenThereIsRoom)
            Network::Run(std::exchange(whenThereIsRoom, nullptr));
    }
};

Backlog::Backlog(size_t limit) : state(std::make_shared<State>(limit))
{
}

Backlog::Entry Backlog::Add(size_t payloadSize) const
{
    const auto size = payloadSize + Overhead;
    state->total += size;
    return {state.get(), [state = state, size](void *) {
                state->total -= size;
                state->GoOnIfThereIsRoom();
            }};
}

bool Backlog::IsFull() const
{
    return state->total > state->limit;
}

void Backlog::WhenThereIsRoom(std::function<void()> then) const
{
    {
        const std::lock_guard lock(state->mutex);
        state->whenThereIsRoom = std::move(then);
    }
    state->GoOnIfThereIsRoom();
}
