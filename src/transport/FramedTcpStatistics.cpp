#include "transport/FramedTcpStatistics.h"

#include <cstdio>

namespace
{
/// Formats a duration like `1.02:03:04.0050000`. Days and fractions of a second are omitted if they are 0.
std::string FormatDuration(TimeSpan span)
{
    const auto days = std::chrono::duration_cast<std::chrono::days>(span);
    const std::chrono::hh_mm_ss time(span - days);
    char text[40];
    const int length = std::snprintf(text, sizeof text, "%02d:%02d:%02d", int(time.hours().count()),
                                     int(time.minutes().count()), int(time.seconds().count()));
    if (time.subseconds().count() != 0)
        std::snprintf(text + length, sizeof text - size_t(length), ".%07d", int(time.subseconds().count()));
    return (days.count() != 0 ? std::to_string(days.count()) + '.' : "") + text;
}
} // namespace

void FramedTcpStatistics::Reset()
{
    receivedBytes = receivedMessages = sentBytes = sentMessages = 0;
}

void FramedTcpStatistics::CountReceived(std::int64_t messages, std::int64_t bytes)
{
    receivedMessages += messages;
    receivedBytes += bytes;
}

void FramedTcpStatistics::CountSent(std::int64_t messages, std::int64_t bytes)
{
    sentMessages += messages;
    sentBytes += bytes;
}

std::string FramedTcpStatistics::ToString() const
{
    const auto line = [](const char *label, const std::string &value) { return label + value + '\n'; };
    const auto number = [](std::int64_t value) { return std::to_string(value); };
    return line("--- Statistics ---", "") + line("    Started     : ", startTime.ToIso()) +
           line("    Uptime      : ", FormatDuration(UpTime())) + line("    Received    : ", "") +
           line("       Bytes    : ", number(receivedBytes)) +
           line("       Messages : ", number(receivedMessages)) +
           line("       Average  : ", number(ReceivedMessageSizeAverage()) + " bytes") +
           line("    Sent        : ", "") + line("       Bytes    : ", number(sentBytes)) +
           line("       Messages : ", number(sentMessages)) +
           line("       Average  : ", number(SentMessageSizeAverage()) + " bytes");
}
