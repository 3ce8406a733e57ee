#include "engine/MainThreadDispatcher.h"

#include <deque>
#include <mutex>
#include <thread>

#include "base/Log.h"

namespace
{
// Static objects are initialised on the main thread, before other threads exist.
const std::thread::id mainThread = std::this_thread::get_id();

std::mutex mutex;
std::deque<MainThreadDispatcher::Action> arrived;

// Used only on the main thread, so that other threads do not have to wait while actions run.
std::deque<MainThreadDispatcher::Action> underway;
bool running = false;

void TakeArrived()
{
    const std::lock_guard lock(mutex);
    underway.insert(underway.end(), std::make_move_iterator(arrived.begin()),
                    std::make_move_iterator(arrived.end()));
    arrived.clear();
}
} // namespace

void MainThreadDispatcher::ExecuteOnMainThread(Action action)
{
    if (IsMainThread())
        action();
    else
        Enqueue(std::move(action));
}

void MainThreadDispatcher::Enqueue(Action action)
{
    if (IsMainThread() && running) {
        underway.push_back(std::move(action));
        return;
    }
    {
        const std::lock_guard lock(mutex);
        arrived.push_back(std::move(action));
    }
    OnWorkArrived();
}

bool MainThreadDispatcher::IsMainThread()
{
    return std::this_thread::get_id() == mainThread;
}

bool MainThreadDispatcher::HasWork()
{
    const std::lock_guard lock(mutex);
    return !arrived.empty() || !underway.empty();
}

void MainThreadDispatcher::RunQueue()
{
    TakeArrived();
    running = true;
    try {
        while (!underway.empty()) {
            const auto action = std::move(underway.front());
            underway.pop_front();
            action();
        }
    } catch (...) {
        Log::Error(std::current_exception());
    }
    running = false;
}
