#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

/// Bytes as text, with the standard alphabet and `=` at the end.
namespace Base64
{
std::string Encode(std::span<const std::uint8_t> bytes);
/// Nothing for a text with any other character or a wrong length.
std::optional<std::vector<std::uint8_t>> Decode(std::string_view text);
} // namespace Base64
