#pragma once

#include <string>
#include <string_view>

namespace RSAManager
{
/// Encrypts a short text with the server's public key and returns it as Base64. The result differs each time,
/// because the padding is random. `publicKey` is in PEM format; its lines may be indented.
///
/// Throws std::runtime_error if the key is invalid or the text is too long for it. The maximum is 117 bytes
/// for a key of 1024 bits.
std::string EncryptString(std::string_view text, std::string_view publicKey);
} // namespace RSAManager
