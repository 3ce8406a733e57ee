#pragma once

#include <string>
#include <string_view>

namespace ChatboxInputValidator
{
/// The text without what no line of chat may hold: control characters and the signs of tags. Letters of all
/// scripts stay.
std::string Validate(std::string_view text);
} // namespace ChatboxInputValidator
