#pragma once

#include <optional>
#include <string>
#include <string_view>

/// Reads what clients encrypt for the practice server. Nothing when the text was made for another key.
std::optional<std::string> DecryptForServer(std::string_view base64);
