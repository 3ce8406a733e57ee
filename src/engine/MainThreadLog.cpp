#include "engine/MainThreadLog.h"

#include <atomic>

#include "engine/MainThreadDispatcher.h"

void MainThreadLog::Write(Log::Level level, std::string text)
{
    constexpr int MaxQueued = 1000;
    static std::atomic<int> queued = 0;
    if (queued >= MaxQueued)
        return;
    ++queued;
    MainThreadDispatcher::ExecuteOnMainThread([level, text = std::move(text)] {
        --queued;
        Log::Write(level, text);
    });
}
