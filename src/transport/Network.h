#pragma once

#include <chrono>
#include <functional>

namespace boost::asio
{
class io_context;
}

/// The threads that all connections of this program share: one socket thread, which owns all sockets, and
/// several handler threads, which call event handlers.
namespace Network
{
/// Returns the event loop of the socket thread. Work on it must not block or call event handlers.
boost::asio::io_context &Io();
/// Runs the work on the socket thread.
void RunOnSockets(std::function<void()> work);
/// Runs the work on the socket thread and waits for it. Rethrows its exceptions.
void CallOnSockets(const std::function<void()> &work);

/// Runs the work on a handler thread.
void RunOnHandlers(std::function<void()> work);
/// Runs the work on a handler thread, if possible on the current one. Meant for work that continues what the
/// current thread has just done.
void ContinueOnHandlers(std::function<void()> work);
void RunAfter(std::chrono::milliseconds delay, std::function<void()> work);
} // namespace Network
