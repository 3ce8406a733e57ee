#pragma once

#include "engine/Clock.h"

/// Runs a function at the end of the frame, once, no matter how often it was requested. Screens that only
/// need to redraw themselves use `KeepFresh` instead.
class OncePerFrame
{
public:
    explicit OncePerFrame(std::function<void()> work) : work(std::move(work)) {}

    void Request()
    {
        if (!std::exchange(isRequested, true))
            routines.Start(RunAtEndOfFrame());
    }

private:
    Routine<> RunAtEndOfFrame()
    {
        co_await Clock::EndOfFrame();
        isRequested = false;
        work();
    }

    std::function<void()> work;
    bool isRequested = false;
    Routines routines;
};
