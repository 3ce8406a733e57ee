#pragma once

#include <chrono>
#include <string>

/// Measures the real time since its construction, for log messages.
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
