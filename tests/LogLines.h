#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "base/Log.h"

/// What the main thread logs for as long as this lives.
class LogLines
{
public:
    /// The lines in which the text occurs.
    int Count(std::string_view text) const
    {
        return int(
            std::ranges::count_if(lines, [&](const auto &line) { return line.find(text) != line.npos; }));
    }

private:
    std::vector<std::string> lines;
    Subscription log =
        Log::OnMessage.Subscribe([this](auto, auto line, auto &) { lines.emplace_back(line); });
};
