#include "engine/FrameDriver.h"

#include <QAbstractEventDispatcher>
#include <QGuiApplication>
#include <QPointer>
#include <QTimer>
#include <QWheelEvent>
#include <QWindow>

#include <cmath>
#include <limits>

#include "engine/Clock.h"
#include "engine/MainThreadDispatcher.h"
#include "engine/SecondsSinceBoot.h"

FrameDriver::FrameDriver() : lastEvent(SecondsSinceBoot())
{
    auto *loop = QAbstractEventDispatcher::instance();
    connect(loop, &QAbstractEventDispatcher::aboutToBlock, this, &FrameDriver::PlanNextFrame);
    workArrived = MainThreadDispatcher::OnWorkArrived.Subscribe([loop] { loop->wakeUp(); });
    QCoreApplication::instance()->installEventFilter(this);
    sinceFrame.start();
    sinceStart.start();
}

bool FrameDriver::eventFilter(QObject *receiver, QEvent *event)
{
    constexpr double shortestSleep = 1; // seconds; shorter delays are caused by a busy computer
    const double now = SecondsSinceBoot();
    const double passed = now - std::exchange(lastEvent, now);
    if (passed > plannedSleep + shortestSleep)
        slept += passed - plannedSleep;
    Clock::CatchUp(passed);
    if (event->isInputEvent() && receiver->isWindowType())
        sinceInput.start();
    if (event->type() != QEvent::UpdateRequest)
        return false;
    if (PutOffDrawing(*receiver))
        return true;
    CountDrawing(*receiver);
    return false;
}

/// Without a graphics card, each frame needs much processor time. In that case the frame rate is lower while
/// there is no input.
int FrameDriver::MaxFramesPerSecond(const QObject &window) const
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
    const double frame = 1000.0 / MaxFramesPerSecond(window);
    const double nextDrawing = lastDrawing + frame;
    if (now >= nextDrawing) {
        lastDrawing = std::max(nextDrawing, now - frame); // one late redraw does not delay the following ones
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

/// Works around a memory leak in Qt. While the pointer does not move, Qt stores all HoverHandlers at each
/// redraw and releases them only at the next pointer event. This sends a wheel event outside the window's
/// area regularly, directly to the window, so that no item and no event filter receives it.
void FrameDriver::CountDrawing(QObject &window)
{
    constexpr int most = 1000;
    if (++drawings < most || QGuiApplication::mouseButtons() != Qt::NoButton)
        return;
    drawings = 0;
    constexpr QPointF nowhere(-1, -1);
    QWheelEvent event(nowhere, nowhere, {}, {}, Qt::NoButton, Qt::NoModifier, Qt::NoScrollPhase, false);
    window.event(&event);
}

void FrameDriver::timerEvent(QTimerEvent *)
{
    sinceFrame.restart();
    if (const double seconds = std::exchange(slept, 0); seconds > 0)
        OnResumedFromSleep(seconds);
    Clock::Step(0); // the event filter has already advanced the clock
}

void FrameDriver::PlanNextFrame()
{
    const auto wait = Clock::UntilNextFrame();
    plannedSleep = wait.value_or(std::numeric_limits<double>::infinity());
    if (!wait)
        return timer.stop();
    const double frame = Clock::TargetFrameRate > 0 ? 1000.0 / Clock::TargetFrameRate : 1;
    const double restOfFrame = std::floor(frame - double(sinceFrame.elapsed()));
    constexpr double OneHour = 3'600'000;
    const double milliseconds = std::clamp(std::ceil(*wait * 1000), std::max(restOfFrame, 0.0), OneHour);
    timer.start(int(milliseconds), Qt::PreciseTimer, this);
}
