#pragma once

#include <QBasicTimer>
#include <QElapsedTimer>
#include <QObject>
#include <QSet>

#include "base/Event.h"

/// Runs the frame clock on the application's event loop, and keeps windows from being drawn more often than
/// it ticks at most. The process sleeps until the next frame that somebody needs.
class FrameDriver : public QObject
{
public:
    /// The program has not run for so many seconds longer than it meant to: the computer slept, or the
    /// program was stopped. The clock has caught up already, and nothing has run yet that fell due meanwhile.
    static inline Event<double> OnResumedFromSleep;

    FrameDriver();

protected:
    /// Before anybody hears of an event, the clock catches up: a wait that begins there would otherwise
    /// count from the last frame, which may be long ago.
    bool eventFilter(QObject *receiver, QEvent *event) override;
    void timerEvent(QTimerEvent *event) override;

private:
    void PlanNextFrame();
    int MaxFramesPerSecond(const QObject &window) const;
    /// True when the window is to be drawn later: it is asked again in time.
    bool PutOffDrawing(QObject &window);
    void CountDrawing(QObject &window);

    QBasicTimer timer;
    double lastEvent;        ///< in seconds since the computer's start
    double plannedSleep = 0; ///< how long nobody needs a frame
    double slept = 0;        ///< beyond that
    QElapsedTimer sinceFrame;
    QElapsedTimer sinceStart;
    QElapsedTimer sinceInput; ///< invalid until the player has touched something
    double lastDrawing = 0;   ///< in milliseconds since the start
    int drawings = 0;
    QSet<QObject *> waitingToBeDrawn;
    Subscription workArrived;
};
