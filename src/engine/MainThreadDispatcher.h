#pragma once

#include <functional>

#include "base/Event.h"

/// Runs work from other threads on the main thread, which owns the game state and the user interface.
namespace MainThreadDispatcher
{
using Action = std::function<void()>;

/// Runs the action immediately if called on the main thread, otherwise in the next frame.
void ExecuteOnMainThread(Action action);
/// Runs the action in the next frame, or in the current frame if another queued action calls this function.
void Enqueue(Action action);
bool IsMainThread();

/// Raised on the thread that calls Enqueue. Wakes up the frame clock.
inline Event<> OnWorkArrived;
bool HasWork();
/// Runs all queued actions. Called in each frame. If an action throws, the exception is logged and the
/// remaining actions wait for the next frame.
void RunQueue();
} // namespace MainThreadDispatcher
