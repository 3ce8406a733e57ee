#include "engine/FrameDriver.h"

#include <QAbstractEventDispatcher>
#include <QCoreApplication>
#include <QPointer>
#include <QTimer>
#include <QWindow>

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
    sinceStart.start();
}

bool FrameDriver::eventFilter(QObject *receiver, QEvent *event)
{
    Clock::CatchUp(double(sinceEvent.nsecsElapsed()) / 1e9);
    sinceEvent.restart();
    if (event->isInputEvent() && receiver->isWindowType())
        sinceInput.start();
    return event->type() == QEvent::UpdateRequest && PutOffDrawing(*receiver);
}

/// Without a graphics card each frame costs a lot, and somebody who only watches does well with fewer.
int FrameDriver::MostFramesPerSecond(const QObject &window) const
{
    constexpr int watched = 24;
    constexpr qint64 secondsOfInterest = 2;
    const auto *drawn = qobject_cast<const QWindow *>(&window);
    const bool isCostly = drawn && drawn->surfaceType() == QSurface::RasterSurface;
    const bool isTouched = sinceInput.isValid() && !sinceInput.hasExpired(1000 * secondsOfInterest);
    return isCostly && !isTouched ? std::min(watched, Clock::TargetFrameRate) : Clock::TargetFrameRate;
}

bool FrameDriver::PutOffDrawing(QObject &window)
{
    if (Clock::TargetFrameRate <= 0)
        return false;
    const double now = double(sinceStart.nsecsElapsed()) / 1e6;
    const double frame = 1000.0 / MostFramesPerSecond(window);
    const double nextDrawing = lastDrawing + frame;
    if (now >= nextDrawing) {
        lastDrawing = std::max(nextDrawing, now - frame); // a late one does not delay the next
        waitingToBeDrawn.remove(&window);
        return false;
    }
    if (!waitingToBeDrawn.contains(&window)) {
        waitingToBeDrawn.insert(&window);
        const auto draw = [this, &window, alive = QPointer(&window)] {
            QEvent update(QEvent::UpdateRequest);
            if (waitingToBeDrawn.remove(&window) && alive)
                QCoreApplication::sendEvent(alive, &update);
        };
        QTimer::singleShot(int(std::ceil(nextDrawing - now)), Qt::PreciseTimer, this, draw);
    }
    return true;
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
