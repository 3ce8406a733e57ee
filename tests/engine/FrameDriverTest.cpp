/*
 * Checks how a FrameDriver connects the Qt event loop with the clock: it sleeps until there is
 * work, reports pauses of the computer and holds back redraw requests. Each test creates its own
 * driver, which affects windows without being told about them. Time is real here, so the expected
 * ranges leave room for inexact timers and a busy computer. Tests that change the static target
 * frame rate restore it at their end.
 */
#include <gtest/gtest.h>

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QEventLoop>
#include <QKeyEvent>
#include <QTimer>
#include <QWindow>

#include <thread>

#include "engine/Clock.h"
#include "engine/FrameDriver.h"
#include "engine/MainThreadDispatcher.h"

TEST(FrameDriver, SleepsUntilAnotherThreadAddsWork)
{
    const FrameDriver driver;
    QEventLoop loop;
    const double start = Clock::Now();
    double waited = 0;
    int frames = 0;
    Subscription subscription;
    Routines routines;

    std::thread other([&] {
        std::this_thread::sleep_for(std::chrono::milliseconds(60));
        MainThreadDispatcher::ExecuteOnMainThread([&] {
            EXPECT_EQ(frames, 0);
            subscription = Clock::OnFrame.Subscribe([&](double) { ++frames; });
            // The references are passed as parameters, because these are stored in the coroutine.
            // Captures would belong to the temporary lambda, which is gone when the routine
            // resumes after its wait.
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
    // The thread's delay of 60 ms and the routine's wait of 50 ms follow each other, which makes
    // 0.11 s.
    EXPECT_GE(Clock::Now() - start, 0.11);
    EXPECT_GE(waited, 0.0499);
    EXPECT_GE(frames, 2);
    // The upper bound fails if the driver runs frames without pause instead of sleeping between
    // them.
    EXPECT_LE(frames, 5);
}

TEST(FrameDriver, ReportsHowLongTheComputerWasAsleep)
{
    const FrameDriver driver;
    QEventLoop loop;
    std::vector<double> sleeps;
    const auto subscription =
        FrameDriver::OnResumedFromSleep.Subscribe([&](double seconds) { sleeps.push_back(seconds); });
    const double start = Clock::Now();
    Routines routines;
    routines.Start([](QEventLoop &loop) -> Routine<> {
        co_await Clock::Seconds(1.5); // a planned wait, which must not be reported as sleep
        // Blocks the main thread, so that no frame can run for 1.5 s. To the driver this looks
        // like a sleeping computer.
        std::this_thread::sleep_for(std::chrono::milliseconds(1500));
        co_await Clock::Seconds(0.1);
        loop.quit();
    }(loop));
    loop.exec();
    ASSERT_EQ(sleeps.size(), 1u);
    EXPECT_GE(sleeps[0], 1.4);
    EXPECT_GE(Clock::Now() - start, 3);
}

namespace
{
// Counts the events that get through to the window. A redraw request that the driver holds back
// doesn't arrive here, so `NeedsRedraw` stays true until a later one does.
struct Window : QWindow {
    int Redraws = 0, WheelEvents = 0;
    bool NeedsRedraw = false;

    explicit Window(SurfaceType surface) { setSurfaceType(surface); }

    bool event(QEvent *event) override
    {
        WheelEvents += event->type() == QEvent::Wheel;
        if (event->type() != QEvent::UpdateRequest)
            return QWindow::event(event);
        ++Redraws;
        NeedsRedraw = false;
        return true;
    }
};

void Wait(int milliseconds)
{
    QEventLoop loop;
    QTimer::singleShot(milliseconds, Qt::PreciseTimer, &loop, &QEventLoop::quit);
    loop.exec();
}

/// Returns how many times per second the window is redrawn while it requests redraws continuously.
double MeasureRate(Window &window, int milliseconds)
{
    QTimer changes;
    QObject::connect(&changes, &QTimer::timeout, [&] {
        window.NeedsRedraw = true;
        QEvent update(QEvent::UpdateRequest);
        QCoreApplication::sendEvent(&window, &update);
    });
    // Asks for up to 1000 redraws per second, far more than the limits under test permit.
    changes.start(1);
    window.Redraws = 0;
    QElapsedTimer time; // measured, because the wait may take longer on a busy computer
    time.start();
    Wait(milliseconds);
    // For example, 10 redraws within 500 ms are a rate of 20 per second.
    return window.Redraws * 1000.0 / double(time.elapsed());
}
} // namespace

TEST(FrameDriver, LimitsRedrawsButAlwaysDrawsTheLastChange)
{
    Window window(QSurface::OpenGLSurface);
    const FrameDriver driver;
    const int before = std::exchange(Clock::TargetFrameRate, 20);
    const double rate = MeasureRate(window, 500);
    EXPECT_GT(rate, 0);
    // 12 redraws in 500 ms (24 per second) still pass, two more than the 10 that belong to a rate
    // of 20.
    EXPECT_LE(rate, 25);
    // At 20 frames per second a frame lasts 50 ms. A change that was held back must therefore be
    // drawn within this time, without a further request.
    Wait(60);
    EXPECT_FALSE(window.NeedsRedraw);
    Clock::TargetFrameRate = before;
}

TEST(FrameDriver, DrawsLessOftenInSoftwareWithoutInput)
{
    Window window(QSurface::RasterSurface);
    const FrameDriver driver;
    EXPECT_LE(MeasureRate(window, 500), 29);
    double rateWithInput = 0;
    // A busy computer can miss the rate, so there are up to 50 tries, and each one measures
    // directly after a new key press.
    for (int tries = 0; tries < 50 && rateWithInput < 35; ++tries) {
        QKeyEvent key(QEvent::KeyPress, Qt::Key_A, Qt::NoModifier);
        QCoreApplication::sendEvent(&window, &key);
        rateWithInput = MeasureRate(window, 200);
    }
    EXPECT_GE(rateWithInput, 35);
}

TEST(FrameDriver, SendsAWheelEventEveryThousandRedraws)
{
    Window window(QSurface::OpenGLSurface);
    const FrameDriver driver;
    // Disables the frame rate limit, because otherwise the test would take a minute.
    const int before = std::exchange(Clock::TargetFrameRate, 0);
    const auto draw = [&](int times) {
        for (int i = 0; i < times; ++i) {
            // `sendEvent` delivers synchronously, so this loop works without a running event loop.
            QEvent update(QEvent::UpdateRequest);
            QCoreApplication::sendEvent(&window, &update);
        }
    };
    draw(5000);
    EXPECT_EQ(window.WheelEvents, 5);
    Clock::TargetFrameRate = before;
}
