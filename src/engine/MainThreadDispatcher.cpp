#include "engine/MainThreadDispatcher.h"

#include <deque>
#include <mutex>
#include <thread>

#include "base/Log.h"

namespace
{
// Static objects are made on the main thread, before any other thread exists.
const std::thread::id mainThread = std::this_thread::get_id();

std::mutex mutex;
std::deque<MainThreadDispatcher::Action> arrived;

// Only the main thread touches these, so that others never wait while work runs.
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
