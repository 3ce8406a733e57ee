#pragma once

#include <deque>
#include <memory>
#include <string>
#include <vector>

#include "base/Log.h"

/// The game's latest log lines, from whichever thread they come. The game runs for days, so old ones go.
class CapturedLog
{
public:
    struct Line {
        Log::Level Type = {};
        std::string OriginalMessage; ///< of an error, also where it comes from
    };
    using Lines = std::vector<std::shared_ptr<const Line>>;

    static constexpr size_t MaxLines = 10'000;

    static CapturedLog &Instance();

    /// From now on lines are captured.
    void Begin();
    void Clear();
    /// The lines that came after the first `count` of all that ever came, the oldest first. Moves the count
    /// on. Cheap when there is nothing new.
    Lines TakeNewer(std::uint64_t &count) const;

private:
    void Add(Log::Level type, std::string_view text, const Log::Place &place);

    mutable std::mutex mutex;
    std::deque<std::shared_ptr<const Line>> lines;
    std::atomic<std::uint64_t> total = 0;
    Subscription capture;
};
