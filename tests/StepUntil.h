#pragma once

#include <QCoreApplication>

#include <chrono>
#include <functional>
#include <thread>

#include "engine/Clock.h"

/// For tests that talk to another thread or over a real link: steps the clock in small frames until it
/// has happened. False after half a minute of real time, but not before 2,000 frames: what takes a moment
/// of the game's time happens however slowly the machine draws it.
inline bool StepUntil(const std::function<bool()> &happened, double secondsPerFrame = 0.001)
{
    const auto deadline = std::chrono::steady_clock::now() + std::chrono::seconds(30);
    for (int frames = 0; !happened(); ++frames) {
        if (frames >= 2000 && std::chrono::steady_clock::now() > deadline)
            return false;
        QCoreApplication::processEvents();
        Clock::Step(secondsPerFrame);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return true;
}

/// Runs a routine to its end.
inline bool StepThrough(Routine<> routine)
{
    bool ended = false;
    Routines routines;
    routines.Start([](Routine<> routine, bool &ended) -> Routine<> {
        co_await routine;
        ended = true;
    }(std::move(routine), ended));
    return StepUntil([&] { return ended; });
}
