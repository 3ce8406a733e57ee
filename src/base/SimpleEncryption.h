#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

/// Encrypts texts that are stored on this device, such as saved passwords. The pass phrase comes from the
/// configuration. If it changes, existing texts can no longer be decrypted.
namespace SimpleEncryption
{
/// Returns Base64. The result differs each time, because a random salt is used.
std::string Encrypt(std::string_view plainText, std::string_view passPhrase);
/// Throws std::runtime_error if the text was not encrypted with this pass phrase.
std::string Decrypt(std::string_view cipherText, std::string_view passPhrase);

std::array<std::uint8_t, 32> Generate256BitsOfRandomEntropy();
} // namespace SimpleEncryption
