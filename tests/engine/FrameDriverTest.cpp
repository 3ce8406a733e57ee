#include <gtest/gtest.h>

#include <QCoreApplication>
#include <QEventLoop>
#include <QTimer>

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

TEST(FrameDriver, DrawsAWindowNoMoreOftenThanSetAndNeverForgetsTheLastChange)
{
    struct Window : QObject {
        int Drawings = 0;
        bool IsOutdated = false;

        bool event(QEvent *event) override
        {
            if (event->type() != QEvent::UpdateRequest)
                return QObject::event(event);
            ++Drawings;
            IsOutdated = false;
            return true;
        }
    } window;
    const FrameDriver driver;
    const int before = std::exchange(Clock::TargetFrameRate, 20);
    const auto wait = [](int milliseconds) {
        QEventLoop loop;
        QTimer::singleShot(milliseconds, Qt::PreciseTimer, &loop, &QEventLoop::quit);
        loop.exec();
    };
    QTimer changes;
    QObject::connect(&changes, &QTimer::timeout, [&] {
        window.IsOutdated = true;
        QEvent update(QEvent::UpdateRequest);
        QCoreApplication::sendEvent(&window, &update);
    });
    changes.start(1);
    wait(300);
    changes.stop();
    EXPECT_GE(window.Drawings, 2);
    EXPECT_LE(window.Drawings, 10); // on a busy machine the wait takes longer
    wait(60);
    EXPECT_FALSE(window.IsOutdated);
    Clock::TargetFrameRate = before;
}
