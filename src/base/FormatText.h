#pragma once

#include <string>
#include <string_view>
#include <vector>

/// Puts the values in place of `{0}`, `{1}`…; `{{` and `}}` are braces. Values are texts already, so a
/// format such as `{0:N0}` changes nothing, and braces inside them stay as they are. `{0,8}` and `{0,-8}`
/// fill up with blanks.
///
/// Throws std::invalid_argument for a stray brace or a number without a value.
std::string FormatText(std::string_view pattern, const std::vector<std::string> &values);
