/*
 * Fills the numbered placeholders of a pattern from left to right, cutting off the front of the
 * pattern as it goes. Text up to the next brace is copied, a doubled brace yields one brace, and a
 * single opening brace starts a placeholder, which is resolved to a value with optional padding.
 * Inserted values are not scanned again, so braces in them come out unchanged.
 */
#include "base/FormatText.h"

#include <algorithm>
#include <charconv>
#include <cstdlib>
#include <stdexcept>

#include "base/StringUtilities.h"
#include "base/Utf8.h"

namespace
{
// Accepts the text only if the number fills it completely: an empty text, `1x` and a leading space
// all throw.
template<class Number>
Number ParseNumber(std::string_view text)
{
    Number number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size())
        throw std::invalid_argument("No number in a placeholder: " + std::string(text));
    return number;
}

/// Pads the value with spaces to `width` characters: on the left, or on the right if `width` is negative.
std::string Align(const std::string &value, int width)
{
    // Counts code points instead of bytes, so that `é` takes one place. A value longer than the
    // width gives a negative size and is kept whole.
    const int paddingSize = std::abs(width) - int(Utf8::ToCodePoints(value).size());
    const std::string padding(size_t(std::max(paddingSize, 0)), ' ');
    return width < 0 ? value + padding : padding + value;
}

/// Returns the value that replaces a placeholder. `placeholder` is the text between the braces, such as `0`,
/// `0:N0` or `0,8`.
std::string ResolvePlaceholder(std::string_view placeholder, const std::vector<std::string> &values)
{
    const auto position = placeholder.substr(0, placeholder.find(':'));
    // Without a comma, `find` returns `npos`, which becomes the length here. `0,-8:N0` has the
    // position `0,-8`, hence index 0 and width -8.
    const auto comma = std::min(position.find(','), position.size());
    const auto index = ParseNumber<size_t>(position.substr(0, comma));
    if (index >= values.size())
        throw std::invalid_argument("No value for {" + std::to_string(index) + '}');
    if (comma == position.size())
        return values[index];
    return Align(values[index], ParseNumber<int>(StringUtilities::Trim(position.substr(comma + 1))));
}
} // namespace

std::string FormatText(std::string_view pattern, const std::vector<std::string> &values)
{
    std::string text;
    while (!pattern.empty()) {
        const auto brace = std::min(pattern.find_first_of("{}"), pattern.size());
        text += pattern.substr(0, brace);
        pattern.remove_prefix(brace);
        if (pattern.starts_with("{{") || pattern.starts_with("}}")) {
            text += pattern.front();
            pattern.remove_prefix(2);
        } else if (!pattern.empty()) {
            // Starts at 1 to skip the opening brace. In `{0} x`, `end` is 2, so `0` is resolved
            // and three characters are removed.
            const auto end = pattern.find_first_of("{}", 1);
            if (pattern.front() == '}' || end == std::string_view::npos || pattern[end] == '{')
                throw std::invalid_argument("A stray brace: " + std::string(pattern));
            text += ResolvePlaceholder(pattern.substr(1, end - 1), values);
            pattern.remove_prefix(end + 1);
        }
    }
    return text;
}
