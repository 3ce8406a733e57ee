#include "screens/debug/CapturedLog.h"

#include <algorithm>

CapturedLog &CapturedLog::Instance()
{
    static CapturedLog log;
    return log;
}

void CapturedLog::Begin()
{
    capture = Log::OnMessage.Subscribe([this](auto type, auto text, auto &place) { Add(type, text, place); });
}

void CapturedLog::Clear()
{
    const std::lock_guard lock(mutex);
    lines.clear();
}

CapturedLog::Lines CapturedLog::TakeNewer(std::uint64_t &count) const
{
    if (count == total)
        return {};
    const std::lock_guard lock(mutex);
    const std::uint64_t all = total;
    const auto newer = std::min<std::uint64_t>(all - std::exchange(count, all), lines.size());
    return {lines.end() - std::ptrdiff_t(newer), lines.end()};
}

void CapturedLog::Add(Log::Level type, std::string_view text, const Log::SourceLocation &place)
{
    Line line{type, std::string(text)};
    if (type >= Log::Level::Error)
        line.OriginalMessage +=
            std::string("\nStack trace: ") + place.file_name() + ':' + std::to_string(place.line());
    const std::lock_guard lock(mutex);
    lines.push_back(std::make_shared<Line>(std::move(line)));
    if (lines.size() > MaxLines)
        lines.pop_front();
    ++total;
}
