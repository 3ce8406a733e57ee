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
Actions receivedActions;

// The following variables are used only on the main thread.
Actions pendingActions;
bool isPaused = false;
Routines routines;

void QueueReceived()
{
    const std::lock_guard lock(mutex);
    pendingActions.insert(pendingActions.end(), std::make_move_iterator(receivedActions.begin()),
                          std::make_move_iterator(receivedActions.end()));
    receivedActions.clear();
}

Routine<> HandleReceivedMessages()
{
    co_await Clock::EndOfFrame();
    QueueReceived();
    while (!isPaused && !pendingActions.empty()) {
        const auto action = std::move(pendingActions.front());
        pendingActions.pop_front();
        Log::Guard([&] { action(); }); // an exception must not affect the remaining messages
    }
}
} // namespace

void ReceivedMessages::Add(std::function<void()> action)
{
    const std::lock_guard lock(mutex);
    if (receivedActions.empty())
        MainThreadDispatcher::Enqueue([] { routines.Start(HandleReceivedMessages()); });
    receivedActions.push_back(std::move(action));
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
