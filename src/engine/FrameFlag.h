#pragma once

#include "engine/Clock.h"

/// A flag that resets itself at the end of the frame.
class FrameFlag
{
public:
    void Set()
    {
        if (!std::exchange(set, true))
            waiting.Start(ForgetAtEndOfFrame());
    }
    explicit operator bool() const { return set; }

    /// Returns true while a frame is being processed. Input events are handled between frames, so nothing
    /// that happens in a frame is a direct reaction to the player's input.
    static bool IsInFrame();

private:
    Routine<> ForgetAtEndOfFrame()
    {
        co_await Clock::EndOfFrame();
        set = false;
    }

    bool set = false;
    Routines waiting;
};
