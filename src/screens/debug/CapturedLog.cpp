/*
 * Collects log messages from a subscription in a bounded queue and lets each reader catch up
 * through a position of its own. `total` counts the messages ever added and is not lowered by
 * trimming or clearing, so old positions stay meaningful.
 */
#include "screens/debug/CapturedLog.h"

#include <algorithm>

CapturedLog &CapturedLog::Instance()
{
    static CapturedLog log;
    return log;
}

void CapturedLog::Begin()
{
    capture =
        Log::OnMessage.Subscribe([this](auto type, auto text, auto &location) { Add(type, text, location); });
}

void CapturedLog::Clear()
{
    const std::lock_guard lock(mutex);
    lines.clear();
}

CapturedLog::Lines CapturedLog::TakeNewer(std::uint64_t &position) const
{
    if (position == total)
        return {};
    const std::lock_guard lock(mutex);
    const std::uint64_t newPosition = total;
    // Limited to what is still stored: with position 0, 12,000 messages logged and 10,000 kept,
    // the result has 10,000 lines.
    const auto newCount =
        std::min<std::uint64_t>(newPosition - std::exchange(position, newPosition), lines.size());
    return {lines.end() - std::ptrdiff_t(newCount), lines.end()};
}

void CapturedLog::Add(Log::Level type, std::string_view text, const Log::SourceLocation &location)
{
    // Built before locking, to hold the mutex only briefly.
    Line line{type, std::string(text)};
    if (type >= Log::Level::Error)
        line.OriginalMessage +=
            std::string("\nStack trace: ") + location.file_name() + ':' + std::to_string(location.line());
    const std::lock_guard lock(mutex);
    lines.push_back(std::make_shared<Line>(std::move(line)));
    if (lines.size() > MaxLines)
        lines.pop_front();
    ++total;
}
