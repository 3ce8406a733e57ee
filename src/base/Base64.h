#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

/// Standard Base64 encoding, with `=` as padding.
namespace Base64
{
std::string Encode(std::span<const std::uint8_t> bytes);
/// Returns `std::nullopt` if the text has an invalid character or length.
std::optional<std::vector<std::uint8_t>> Decode(std::string_view text);
} // namespace Base64
