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

FrameDriver::FrameDriver() : lastEventTime(SecondsSinceBoot())
{
    auto *loop = QAbstractEventDispatcher::instance();
    connect(loop, &QAbstractEventDispatcher::aboutToBlock, this, &FrameDriver::PlanNextFrame);
    workArrived = MainThreadDispatcher::OnWorkArrived.Subscribe([loop] { loop->wakeUp(); });
    QCoreApplication::instance()->installEventFilter(this);
    timeSinceFrame.start();
    timeSinceStart.start();
}

bool FrameDriver::eventFilter(QObject *receiver, QEvent *event)
{
    constexpr double minSleep = 1; // seconds; shorter delays are caused by a busy computer
    const double now = SecondsSinceBoot();
    const double passed = now - std::exchange(lastEventTime, now);
    if (passed > plannedSleep + minSleep)
        excessSleep += passed - plannedSleep;
    Clock::Advance(passed);
    if (event->isInputEvent() && receiver->isWindowType())
        timeSinceInput.start();
    if (event->type() != QEvent::UpdateRequest)
        return false;
    if (PostponeRedraw(*receiver))
        return true;
    ReleaseHoverHandlers(*receiver);
    return false;
}

/// Returns the frame rate limit. It is lower while a window that is rendered in software gets no input,
/// because each frame then needs much processor time.
int FrameDriver::MaxFramesPerSecond(const QObject &window) const
{
    constexpr int idleFrameRate = 24;
    constexpr qint64 secondsAfterInput = 2;
    const auto *nativeWindow = qobject_cast<const QWindow *>(&window);
    const bool isSoftwareRendered = nativeWindow && nativeWindow->surfaceType() == QSurface::RasterSurface;
    const bool hasRecentInput =
        timeSinceInput.isValid() && !timeSinceInput.hasExpired(1000 * secondsAfterInput);
    return isSoftwareRendered && !hasRecentInput ? std::min(idleFrameRate, Clock::TargetFrameRate)
                                                 : Clock::TargetFrameRate;
}

bool FrameDriver::PostponeRedraw(QObject &window)
{
    if (Clock::TargetFrameRate <= 0)
        return false;
    const double now = double(timeSinceStart.nsecsElapsed()) / 1e6;
    const double frameDuration = 1000.0 / MaxFramesPerSecond(window);
    const double nextRedraw = lastRedrawTime + frameDuration;
    if (now >= nextRedraw) {
        lastRedrawTime =
            std::max(nextRedraw, now - frameDuration); // one late redraw does not delay the following ones
        postponedWindows.remove(&window);
        return false;
    }
    if (!postponedWindows.contains(&window)) {
        postponedWindows.insert(&window);
        const auto redraw = [this, &window, alive = QPointer(&window)] {
            QEvent update(QEvent::UpdateRequest);
            if (postponedWindows.remove(&window) && alive)
                QCoreApplication::sendEvent(alive, &update);
        };
        QTimer::singleShot(int(std::ceil(nextRedraw - now)), Qt::PreciseTimer, this, redraw);
    }
    return true;
}

/// Works around a memory leak in Qt: at each redraw, Qt stores all HoverHandlers, and it releases them only
/// at the next pointer event. So this function regularly sends a wheel event to a point outside the window,
/// where no item receives it.
void FrameDriver::ReleaseHoverHandlers(QObject &window)
{
    constexpr int redrawsPerRelease = 1000;
    if (++redraws < redrawsPerRelease || QGuiApplication::mouseButtons() != Qt::NoButton)
        return;
    redraws = 0;
    constexpr QPointF outsideWindow(-1, -1);
    QWheelEvent event(outsideWindow, outsideWindow, {}, {}, Qt::NoButton, Qt::NoModifier, Qt::NoScrollPhase,
                      false);
    window.event(&event);
}

void FrameDriver::timerEvent(QTimerEvent *)
{
    timeSinceFrame.restart();
    if (const double seconds = std::exchange(excessSleep, 0); seconds > 0)
        OnResumedFromSleep(seconds);
    Clock::Step(0); // the event filter has already advanced the clock
}

void FrameDriver::PlanNextFrame()
{
    const auto wait = Clock::SecondsUntilNextFrame();
    plannedSleep = wait.value_or(std::numeric_limits<double>::infinity());
    if (!wait)
        return timer.stop();
    const double frameDuration = Clock::TargetFrameRate > 0 ? 1000.0 / Clock::TargetFrameRate : 1;
    const double restOfFrame = std::floor(frameDuration - double(timeSinceFrame.elapsed()));
    constexpr double OneHour = 3'600'000;
    const double milliseconds = std::clamp(std::ceil(*wait * 1000), std::max(restOfFrame, 0.0), OneHour);
    timer.start(int(milliseconds), Qt::PreciseTimer, this);
}
