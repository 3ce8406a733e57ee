#pragma once

#include <chrono>
#include <functional>

#include <boost/asio/io_context.hpp>

/// The threads behind all links of this program: one owns every socket, a few run the handlers.
namespace Network
{
/// Belongs to the thread that owns the sockets. Nothing that waits or calls a handler may run there.
boost::asio::io_context &Io();

/// Runs the work on one of the threads for handlers.
void Run(std::function<void()> work);
/// The same for work that goes on with what this thread has just done: it stays on this thread if it can.
void RunNext(std::function<void()> work);
void RunAfter(std::chrono::milliseconds delay, std::function<void()> work);
} // namespace Network
