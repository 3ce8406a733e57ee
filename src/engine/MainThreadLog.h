#pragma once

#include <string>

#include "base/Log.h"

/// The way of log lines from other threads: whoever follows the log does so on the main one.
namespace MainThreadLog
{
/// Dropped when very many wait already, or a peer who sends nonsense could fill the memory with complaints.
void Write(Log::Level level, std::string text);
} // namespace MainThreadLog
