#include "engine/FrameDriver.h"

#include <QAbstractEventDispatcher>
#include <QCoreApplication>

#include <cmath>

#include "engine/Clock.h"
#include "engine/MainThreadDispatcher.h"

FrameDriver::FrameDriver()
{
    auto *loop = QAbstractEventDispatcher::instance();
    connect(loop, &QAbstractEventDispatcher::aboutToBlock, this, &FrameDriver::PlanNextFrame);
    workArrived = MainThreadDispatcher::OnWorkArrived.Subscribe([loop] { loop->wakeUp(); });
    QCoreApplication::instance()->installEventFilter(this);
    sinceEvent.start();
    sinceFrame.start();
}

bool FrameDriver::eventFilter(QObject *, QEvent *)
{
    Clock::CatchUp(double(sinceEvent.nsecsElapsed()) / 1e9);
    sinceEvent.restart();
    return false;
}

void FrameDriver::timerEvent(QTimerEvent *)
{
    sinceFrame.restart();
    Clock::Step(0); // this event has already moved the time
}

void FrameDriver::PlanNextFrame()
{
    const auto wait = Clock::UntilNextFrame();
    if (!wait)
        return timer.stop();
    const double frame = Clock::TargetFrameRate > 0 ? 1000.0 / Clock::TargetFrameRate : 1;
    const double restOfFrame = std::floor(frame - double(sinceFrame.elapsed()));
    constexpr double OneHour = 3'600'000;
    const double milliseconds = std::clamp(std::ceil(*wait * 1000), std::max(restOfFrame, 0.0), OneHour);
    timer.start(int(milliseconds), Qt::PreciseTimer, this);
}
