#pragma once

#include <QAnimationDriver>
#include <QCoreApplication>

#include "engine/Clock.h"

/// Runs the animations of the views by the frame clock, so that a screenshot shows the same moment on every
/// machine. Create this before the window.
class SteppedAnimations : public QAnimationDriver
{
public:
    SteppedAnimations() { install(); }

    qint64 elapsed() const override { return qint64((Clock::Now() - startTime) * 1000); }

protected:
    void start() override
    {
        startTime = Clock::Now();
        QAnimationDriver::start();
    }

private:
    double startTime = 0;
    Subscription frames = Clock::OnFrame.Subscribe([this](double) {
        if (isRunning())
            advance();
    });
};

/// Advances the clock in small frames.
inline void AdvanceTime(double seconds)
{
    for (; seconds > 0; seconds -= 0.05) {
        QCoreApplication::processEvents();
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete); // as an event loop does
        Clock::Step(std::min(seconds, 0.05));
    }
}
