#pragma once

#include <functional>

/// Queues the messages and disconnections of all server connections. Handles them on the main thread at the
/// end of the frame, in the order of arrival.
namespace ReceivedMessages
{
/// Queues an action for the main thread. Thread-safe. The action must check whether its connection is still
/// in use, because the client may have disconnected in the meantime.
void Add(std::function<void()> action);

/// Pauses the queue until `Resume` is called. Used while a scene is created, because its parts cannot handle
/// messages yet.
void Pause();
void Resume();
} // namespace ReceivedMessages
