#pragma once

#include <string>
#include <string_view>
#include <vector>

/// Replaces `{0}`, `{1}`… in the pattern by the values. `{{` and `}}` produce braces. `{0,8}` pads the value
/// with spaces on the left to 8 characters, `{0,-8}` on the right. Number formats such as `{0:N0}` are
/// ignored, because the values are texts already.
///
/// Throws std::invalid_argument for an unmatched brace or an index without a value.
std::string FormatText(std::string_view pattern, const std::vector<std::string> &values);
