#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// Functions for the text of a chat message. The server sends time, sender and text in one string:
/// `[08:00:01] Åsa: hej`.
namespace ChatText
{
std::optional<std::string> ExtractTimestamp(std::string_view message);
/// Returns an empty text if the message contains no player name.
std::string ExtractPlayerNameFromMessage(std::string_view message);
struct Parts {
    std::string Time;
    std::string Name;
    std::string Text;
};
/// Splits a message such as `[08:00:01] Åsa: hej` into time, name and text. If the message does not have this
/// format, returns all of it as `Text`.
Parts Split(const std::string &message);

/// Unlike `std::hash`, returns the same value in every run and on every device.
std::int32_t Hash(std::string_view message);
/// Returns the id by which the device remembers that the player has read the message.
std::string SeenId(std::string_view message);
} // namespace ChatText
