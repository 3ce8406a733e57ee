#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// Parses the text of a chat message. The server sends it as `[08:00:01] Åsa: hej`.
namespace ChatText
{
std::optional<std::string> ExtractTimestamp(std::string_view message);
/// Returns an empty text if the message contains no player name.
std::string ExtractPlayerNameFromMessage(std::string_view message);
struct Parts {
    std::string Time;
    std::string Name;
    std::string Words;
};
/// Splits a message for display. If it has another format, everything is in `Words`.
Parts Split(const std::string &message);

/// A hash that is the same in every run and on every device, unlike `std::hash`.
std::int32_t Hash(std::string_view message);
/// The id under which the device saves that the player has seen the message.
std::string SeenId(std::string_view message);
} // namespace ChatText
