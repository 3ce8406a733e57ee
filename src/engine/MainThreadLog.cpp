#include "engine/MainThreadLog.h"

#include <atomic>

#include "engine/MainThreadDispatcher.h"

void MainThreadLog::Write(Log::Level level, std::string text)
{
    constexpr int MaxQueued = 1000;
    static std::atomic<int> queuedCount = 0;
    if (queuedCount >= MaxQueued)
        return;
    ++queuedCount;
    MainThreadDispatcher::ExecuteOnMainThread([level, text = std::move(text)] {
        --queuedCount;
        Log::Write(level, text);
    });
}
