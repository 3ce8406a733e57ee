#pragma once

#include <string_view>

/// Returns whether the text is a valid e-mail address. The domain may contain letters of any script.
bool IsEmailAddress(std::string_view text);
