#include "engine/MainThreadDispatcher.h"

#include <deque>
#include <mutex>
#include <thread>

#include "base/Log.h"

namespace
{
// Set on the main thread, which initialises all static objects before other threads exist.
const std::thread::id mainThread = std::this_thread::get_id();

std::mutex mutex;
std::deque<MainThreadDispatcher::Action> queuedActions;

// The actions of the current frame. Used only on the main thread, so that the mutex is not locked while they
// run.
std::deque<MainThreadDispatcher::Action> currentActions;
bool isRunning = false;

void TakeQueuedActions()
{
    const std::lock_guard lock(mutex);
    currentActions.insert(currentActions.end(), std::make_move_iterator(queuedActions.begin()),
                          std::make_move_iterator(queuedActions.end()));
    queuedActions.clear();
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
    if (IsMainThread() && isRunning) {
        currentActions.push_back(std::move(action));
        return;
    }
    {
        const std::lock_guard lock(mutex);
        queuedActions.push_back(std::move(action));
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
    return !queuedActions.empty() || !currentActions.empty();
}

void MainThreadDispatcher::RunQueue()
{
    TakeQueuedActions();
    isRunning = true;
    try {
        while (!currentActions.empty()) {
            const auto action = std::move(currentActions.front());
            currentActions.pop_front();
            action();
        }
    } catch (...) {
        Log::Error(std::current_exception());
    }
    isRunning = false;
}
