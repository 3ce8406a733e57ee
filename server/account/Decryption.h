#pragma once

#include <optional>
#include <string>
#include <string_view>

/// Decrypts a text that a client has encrypted with the server's public key. Returns `std::nullopt` if it was
/// encrypted with another key.
std::optional<std::string> DecryptForServer(std::string_view base64);
