#include <gtest/gtest.h>

#include <QEventLoop>

#include <thread>

#include "engine/Clock.h"
#include "engine/FrameDriver.h"
#include "engine/MainThreadDispatcher.h"

TEST(FrameDriver, SleepsAndIsWokenByOtherThreads)
{
    const FrameDriver driver;
    QEventLoop loop;
    const double start = Clock::Now();
    double waited = 0;
    int frames = 0;
    Subscription follower;
    Routines routines;

    std::thread other([&] {
        std::this_thread::sleep_for(std::chrono::milliseconds(60));
        MainThreadDispatcher::ExecuteOnMainThread([&] {
            EXPECT_EQ(frames, 0);
            follower = Clock::OnFrame.Subscribe([&](double) { ++frames; });
            routines.Start([](double &waited, QEventLoop &loop) -> Routine<> {
                const double from = Clock::Now();
                co_await Clock::Seconds(0.05);
                waited = Clock::Now() - from;
                loop.quit();
            }(waited, loop));
        });
    });
    loop.exec();
    other.join();
    EXPECT_GE(Clock::Now() - start, 0.11);
    EXPECT_GE(waited, 0.0499);
    EXPECT_GE(frames, 2);
    EXPECT_LE(frames, 5);
}
