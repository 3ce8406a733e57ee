#pragma once

#include <string_view>

/// Whether a text can be an e-mail address. The domain may be written in any script.
bool IsEmailAddress(std::string_view text);
