#pragma once

#include "engine/Clock.h"

/// A flag that resets itself at the end of the frame.
class FrameFlag
{
public:
    void Set()
    {
        if (!std::exchange(isSet, true))
            routines.Start(ResetAtEndOfFrame());
    }
    explicit operator bool() const { return isSet; }

    /// Returns true while a frame is being processed. Input events are handled between frames, so nothing
    /// that happens in a frame is a direct reaction to the player's input.
    static bool IsInFrame();

private:
    Routine<> ResetAtEndOfFrame()
    {
        co_await Clock::EndOfFrame();
        isSet = false;
    }

    bool isSet = false;
    Routines routines;
};
