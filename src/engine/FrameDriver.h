#pragma once

#include <QBasicTimer>
#include <QElapsedTimer>
#include <QObject>

#include "base/Event.h"

/// Runs the frame clock on the application's event loop. The process sleeps until the next frame that
/// somebody needs.
class FrameDriver : public QObject
{
public:
    FrameDriver();

protected:
    /// Before anybody hears of an event, the clock catches up: a wait that begins there would otherwise
    /// count from the last frame, which may be long ago.
    bool eventFilter(QObject *receiver, QEvent *event) override;
    void timerEvent(QTimerEvent *event) override;

private:
    void PlanNextFrame();

    QBasicTimer timer;
    QElapsedTimer sinceEvent;
    QElapsedTimer sinceFrame;
    Subscription workArrived;
};
