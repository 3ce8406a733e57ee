#pragma once

#include <optional>
#include <string>
#include <string_view>

/// Decrypts what a client has encrypted for the practice server. Returns `std::nullopt` if it was encrypted
/// with another key.
std::optional<std::string> DecryptForServer(std::string_view base64);
