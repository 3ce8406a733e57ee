#pragma once

#include <string>

#include "base/Log.h"

/// Forwards log messages from other threads to the main thread, because the log's event handlers need to run
/// there.
namespace MainThreadLog
{
/// Drops the message if too many are queued. Otherwise a server that continuously sends invalid data could
/// fill the memory with log messages.
void Write(Log::Level level, std::string text);
} // namespace MainThreadLog
