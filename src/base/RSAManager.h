#pragma once

#include <string>
#include <string_view>

/// Encrypts short identifiers so that only the game's servers can read them.
namespace RSAManager
{
/// Gives another Base64 text each time. The key is a PEM block, whose lines may begin with blanks.
///
/// Throws std::runtime_error for a key that cannot be read, and for more bytes than the key can take:
/// 117 with a key of 1024 bits.
std::string EncryptString(std::string_view text, std::string_view publicKey);
} // namespace RSAManager
