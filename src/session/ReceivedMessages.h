#pragma once

#include <functional>

/// Queues everything that the server connections receive until the end of the frame. Then runs it on the main
/// thread, in the order of arrival.
namespace ReceivedMessages
{
/// Thread-safe. The action must check whether its connection is still in use, because it runs later.
void Add(std::function<void()> action);

/// Pauses the queue until `Resume` is called. Used while a scene is created, because its parts cannot handle
/// messages yet.
void Pause();
void Resume();
} // namespace ReceivedMessages
