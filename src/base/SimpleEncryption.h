#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

/// Texts that stay on this device and that nobody should read there, such as remembered passwords. The
/// pass phrase is part of the configuration; texts live as long as it stays the same.
namespace SimpleEncryption
{
/// Gives another result each time.
std::string Encrypt(std::string_view plainText, std::string_view passPhrase);
/// Throws std::runtime_error for a text that was not encrypted with this pass phrase.
std::string Decrypt(std::string_view cipherText, std::string_view passPhrase);

std::array<std::uint8_t, 32> Generate256BitsOfRandomEntropy();
} // namespace SimpleEncryption
