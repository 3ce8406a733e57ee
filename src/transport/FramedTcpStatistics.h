#pragma once

#include <atomic>
#include <string>

#include "base/DateTime.h"

/// Counts the messages and payload bytes that a client or server has sent and received.
class FramedTcpStatistics
{
public:
    DateTime StartTime() const { return startTime; }
    TimeSpan UpTime() const { return DateTime::SystemNow() - startTime; }
    std::int64_t ReceivedMessages() const { return receivedMessages; }
    /// Average payload size in bytes, rounded down.
    std::int64_t ReceivedMessageSizeAverage() const { return Average(receivedBytes, receivedMessages); }
    std::int64_t SentMessageSizeAverage() const { return Average(sentBytes, sentMessages); }

    /// Resets all counters to 0, but not the start time.
    void Reset();
    std::string ToString() const;

    void CountReceived(std::int64_t messages, std::int64_t bytes);
    void CountSent(std::int64_t messages, std::int64_t bytes);

    // The following functions are currently unused.
    std::int64_t ReceivedBytes() const { return receivedBytes; }
    std::int64_t SentBytes() const { return sentBytes; }
    std::int64_t SentMessages() const { return sentMessages; }

private:
    static std::int64_t Average(std::int64_t bytes, std::int64_t messages)
    {
        return bytes <= 0 || messages <= 0 ? 0 : bytes / messages;
    }

    const DateTime startTime = DateTime::SystemNow();
    std::atomic<std::int64_t> receivedBytes = 0;
    std::atomic<std::int64_t> receivedMessages = 0;
    std::atomic<std::int64_t> sentBytes = 0;
    std::atomic<std::int64_t> sentMessages = 0;
};
