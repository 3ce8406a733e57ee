#include "engine/MainThreadLog.h"

#include <atomic>

#include "engine/MainThreadDispatcher.h"

void MainThreadLog::Write(Log::Level level, std::string text)
{
    constexpr int Most = 1000;
    static std::atomic<int> waiting = 0;
    if (waiting >= Most)
        return;
    ++waiting;
    MainThreadDispatcher::ExecuteOnMainThread([level, text = std::move(text)] {
        --waiting;
        Log::Write(level, text);
    });
}
