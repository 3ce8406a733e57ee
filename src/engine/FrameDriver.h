#pragma once

#include <QBasicTimer>
#include <QElapsedTimer>
#include <QObject>
#include <QSet>

#include "base/Event.h"

/// Runs the frame clock on Qt's event loop. Limits how often windows are redrawn, and lets the process sleep
/// until the next frame is needed.
class FrameDriver : public QObject
{
public:
    /// Raised after the computer was asleep or the process was stopped, with the duration in seconds. The
    /// clock has already been advanced, but expired timers have not run yet.
    static inline Event<double> OnResumedFromSleep;

    FrameDriver();

protected:
    /// Advances the clock before each event is handled. A timer that the event's handler starts then counts
    /// from now, and not from the last frame, which may be long ago.
    bool eventFilter(QObject *receiver, QEvent *event) override;
    void timerEvent(QTimerEvent *event) override;

private:
    void PlanNextFrame();
    int MaxFramesPerSecond(const QObject &window) const;
    /// If it is too early to redraw the window, schedules the redraw and returns true.
    bool PostponeRedraw(QObject &window);
    void ReleaseHoverHandlers(QObject &window);

    QBasicTimer timer;
    double lastEventTime;    ///< seconds since the computer was started
    double plannedSleep = 0; ///< seconds until the next frame is needed
    double excessSleep = 0;  ///< seconds for which the process slept longer than planned
    QElapsedTimer timeSinceFrame;
    QElapsedTimer timeSinceStart;
    QElapsedTimer timeSinceInput; ///< invalid until the first input event
    double lastRedrawTime = 0;    ///< milliseconds since the program started
    int redraws = 0;
    QSet<QObject *> postponedWindows;
    Subscription workArrived;
};
