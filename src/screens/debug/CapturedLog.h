#pragma once

#include <deque>
#include <memory>
#include <string>
#include <vector>

#include "base/Log.h"

/// Stores the latest `MaxLines` messages of the game's log for the developer tools. Thread-safe.
class CapturedLog
{
public:
    struct Line {
        Log::Level Type = {};
        std::string OriginalMessage; ///< With file and line number for errors.
    };
    using Lines = std::vector<std::shared_ptr<const Line>>;

    static constexpr size_t MaxLines = 10'000;

    static CapturedLog &Instance();

    /// Starts capturing messages.
    void Begin();
    void Clear();
    /// Returns the messages captured since the last call, the oldest first. `position` is 0 for the first
    /// call, and then updated by each call. Fast if there are no new messages.
    Lines TakeNewer(std::uint64_t &position) const;

private:
    void Add(Log::Level type, std::string_view text, const Log::SourceLocation &location);

    mutable std::mutex mutex;
    std::deque<std::shared_ptr<const Line>> lines;
    std::atomic<std::uint64_t> total = 0;
    Subscription capture;
};
