#pragma once

#include <QCoreApplication>

#include <chrono>
#include <functional>
#include <thread>

#include "engine/Clock.h"

/// Steps the clock in small frames until `happened` returns true. Used by tests that wait for another thread
/// or a real connection. Returns false after 30 seconds, but not before 2,000 frames, so that enough game
/// time passes on a slow machine.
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

/// Runs a coroutine to its end. Returns false if that takes too long.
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
