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
Actions arrived;

// The following variables are used only on the main thread.
Actions waiting;
bool held = false;
Routines routines;

void TakeArrived()
{
    const std::lock_guard lock(mutex);
    waiting.insert(waiting.end(), std::make_move_iterator(arrived.begin()),
                   std::make_move_iterator(arrived.end()));
    arrived.clear();
}

Routine<> HandleReceivedMessages()
{
    co_await Clock::EndOfFrame();
    TakeArrived();
    while (!held && !waiting.empty()) {
        const auto action = std::move(waiting.front());
        waiting.pop_front();
        Log::Guard([&] { action(); }); // an exception must not affect the remaining messages
    }
}
} // namespace

void ReceivedMessages::Add(std::function<void()> action)
{
    const std::lock_guard lock(mutex);
    if (arrived.empty())
        MainThreadDispatcher::Enqueue([] { routines.Start(HandleReceivedMessages()); });
    arrived.push_back(std::move(action));
}

void ReceivedMessages::Hold()
{
    held = true;
}

void ReceivedMessages::Release()
{
    held = false;
    routines.Start(HandleReceivedMessages());
}
