#include "session/ReceivedMessages.h"

#include <deque>
#include <mutex>

#include "base/Log.h"
#include "engine/Clock.h"
#include "engine/MainThreadDispatcher.h"

namespace
{
using Actions = std::deque<std::function<void()>>;

std::mutex mutex;
Actions received;

// The following variables are used only on the main thread.
Actions queue;
bool isPaused = false;
Routines routines;

void QueueReceived()
{
    const std::lock_guard lock(mutex);
    queue.insert(queue.end(), std::make_move_iterator(received.begin()),
                 std::make_move_iterator(received.end()));
    received.clear();
}

Routine<> HandleReceivedMessages()
{
    co_await Clock::EndOfFrame();
    QueueReceived();
    while (!isPaused && !queue.empty()) {
        const auto action = std::move(queue.front());
        queue.pop_front();
        Log::Guard([&] { action(); }); // an exception must not affect the remaining messages
    }
}
} // namespace

void ReceivedMessages::Add(std::function<void()> action)
{
    const std::lock_guard lock(mutex);
    if (received.empty())
        MainThreadDispatcher::Enqueue([] { routines.Start(HandleReceivedMessages()); });
    received.push_back(std::move(action));
}

void ReceivedMessages::Pause()
{
    isPaused = true;
}

void ReceivedMessages::Resume()
{
    isPaused = false;
    routines.Start(HandleReceivedMessages());
}
