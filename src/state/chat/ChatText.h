#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// What a line of chat says of itself. The server sends each as `[08:00:01] Åsa: hej`.
namespace ChatText
{
std::optional<std::string> ExtractTimestamp(std::string_view message);
/// Empty when the line does not name one.
std::string ExtractPlayerNameFromMessage(std::string_view message);
struct Parts {
    std::string Time;
    std::string Name;
    std::string Words;
};
/// For showing it. A line of another form is all words.
Parts Split(const std::string &message);

/// The same in every run and on every device.
std::int32_t Hash(std::string_view message);
/// By which the device remembers that the player has seen the line.
std::string SeenId(std::string_view message);
} // namespace ChatText
