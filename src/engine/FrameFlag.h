#pragma once

#include "engine/Clock.h"

/// Remembers that something has happened, until the frame ends. Comparing times cannot tell that: the clock
/// moves on between any two events.
class FrameFlag
{
public:
    void Set()
    {
        if (!std::exchange(set, true))
            waiting.Start(ForgetAtEndOfFrame());
    }
    explicit operator bool() const { return set; }

    /// What happens in a frame, the game does by itself. The player's keys and presses come between two.
    static bool IsRunning();

private:
    Routine<> ForgetAtEndOfFrame()
    {
        co_await Clock::EndOfFrame();
        set = false;
    }

    bool set = false;
    Routines waiting;
};
