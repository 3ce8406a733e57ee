#pragma once

#include "engine/Routine.h"

/// Runs one routine at a time. Starting a new routine stops the previous one, so that outdated responses are
/// ignored. Destroying the object stops its routine.
class SingleRoutine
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
