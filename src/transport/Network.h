#pragma once

#include <chrono>
#include <functional>

namespace boost::asio
{
class io_context;
}

/// The threads behind all links of this program: one owns every socket, a few run the handlers.
namespace Network
{
/// Belongs to the thread that owns the sockets. Nothing that waits or calls a handler may run there.
boost::asio::io_context &Io();
/// Runs the work on that thread.
void RunOnSockets(std::function<void()> work);
/// The same, and returns when it is done. What it throws comes out here.
void CallOnSockets(const std::function<void()> &work);

/// Runs the work on one of the threads for handlers.
void Run(std::function<void()> work);
/// The same for work that goes on with what this thread has just done: it stays on this thread if it can.
void RunNext(std::function<void()> work);
void RunAfter(std::chrono::milliseconds delay, std::function<void()> work);
} // namespace Network
