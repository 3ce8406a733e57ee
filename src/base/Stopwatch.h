#pragma once

#include <chrono>
#include <string>

/// The real time since it was made, for the log.
class Stopwatch
{
public:
    std::string Milliseconds() const
    {
        const auto passed = std::chrono::steady_clock::now() - start;
        return std::to_string(std::chrono::round<std::chrono::milliseconds>(passed).count());
    }

private:
    const std::chrono::steady_clock::time_point start = std::chrono::steady_clock::now();
};
