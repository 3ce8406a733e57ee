#pragma once

#include <functional>

#include "base/Event.h"

/// Takes work from any thread to the main thread, where everything that the player sees lives.
namespace MainThreadDispatcher
{
using Action = std::function<void()>;

/// At once on the main thread; from any other thread in the next frame.
void ExecuteOnMainThread(Action action);
/// In the next frame, or still in this one when called by such work itself.
void Enqueue(Action action);
bool IsMainThread();

/// Raised on whichever thread brings work, so that a sleeping frame clock wakes up.
inline Event<> OnWorkArrived;
bool HasWork();
/// Part of each frame. Work that fails ends the round, and the rest follows in the next frame.
void RunQueue();
} // namespace MainThreadDispatcher
