#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "base/Log.h"

/// Records the lines that the main thread logs while this object exists.
class LogLines
{
public:
    /// The number of lines that contain the text.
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
