#pragma once

#include "engine/Clock.h"

/// A flag that is reset at the end of the frame. Comparing timestamps would not work instead, because the
/// clock also advances between the events of a frame.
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
