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
        if (!std::exchange(requested, true))
            waiting.Start(WorkAtEndOfFrame());
    }

private:
    Routine<> WorkAtEndOfFrame()
    {
        co_await Clock::EndOfFrame();
        requested = false;
        work();
    }

    std::function<void()> work;
    bool requested = false;
    Routines waiting;
};
