/*
 * Checks two helpers for routines: one that limits the waiting time and one that moves work to
 * another thread. The routines write their progress to a string owned by the test, and its order
 * shows what happened first. Timeouts are tested by stepping the clock, worker threads by stepping
 * until the result arrives.
 */
#include <gtest/gtest.h>

#include "engine/RunOnWorkerThread.h"
#include "engine/TimeoutAfter.h"
#include "tests/StepUntil.h"

namespace
{
Routine<std::string> Slow(std::string &log)
{
    co_await Clock::Seconds(0.05);
    log += "worked ";
    co_return "result";
}

Routine<> Wait(std::string &log, TimeSpan timeout)
{
    try {
        log += co_await TimeoutAfter(Slow(log), timeout);
    } catch (const TimeoutError &error) {
        log += error.what();
    }
}

Routine<> WorkAndFail(std::string &log)
{
    const bool other = co_await RunOnWorkerThread([] { return !MainThreadDispatcher::IsMainThread(); });
    // Confirms both directions: the function ran on another thread, and the routine continued on
    // the main thread.
    if (other && MainThreadDispatcher::IsMainThread())
        log += "worked ";
    try {
        co_await RunOnWorkerThread([] { throw std::runtime_error("failed"); });
    } catch (const std::runtime_error &error) {
        log += error.what();
    }
}
} // namespace

TEST(TimeoutAfter, LetsTheRoutineContinueAfterTheTimeout)
{
    Routines routines;
    std::string log;
    routines.Start(Wait(log, std::chrono::seconds(1)));
    Clock::Step(0.05);
    EXPECT_EQ(std::exchange(log, {}), "worked result");
    routines.Start(Wait(log, std::chrono::milliseconds(10)));
    // This single step passes both the timeout at 10 ms and the end of the work at 50 ms. The
    // error is logged first, then the abandoned routine still logs "worked ", but its result is
    // dropped.
    Clock::Step(2);
    EXPECT_EQ(log, "The operation has timed out after 10 ms.worked ");
}

TEST(RunOnWorkerThread, ReturnsOnTheMainThread)
{
    Routines routines;
    std::string log;
    routines.Start(WorkAndFail(log));
    EXPECT_TRUE(StepUntil([&] { return log == "worked failed"; })) << log;
}
