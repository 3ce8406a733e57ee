#pragma once

#include "engine/Routine.h"

/// Room for one routine: starting the next stops the one before, so only the newest answer counts. What runs
/// in it stops with the slot.
class RoutineSlot
{
public:
    void Start(Routine<> routine)
    {
        Stop();
        current.Start(std::move(routine));
    }
    void Stop() { current.StopAll(); }

private:
    Routines current;
};
