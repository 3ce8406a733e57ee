#pragma once

#include "engine/Clock.h"

/// Work that many events ask for, done once at the end of their frame. A screen that only draws itself anew
/// says `KeepFresh` instead.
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
