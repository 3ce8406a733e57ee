#include "base/FormatText.h"

#include <charconv>
#include <stdexcept>

namespace
{
/// The number at the start of `0` or `0:N0`.
size_t IndexOf(std::string_view placeholder)
{
    const auto digits = placeholder.substr(0, placeholder.find(':'));
    size_t index = 0;
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), index);
    if (error != std::errc() || end != digits.data() + digits.size())
        throw std::invalid_argument("No placeholder: {" + std::string(placeholder) + '}');
    return index;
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
            const auto end = pattern.find_first_of("{}", 1);
            if (pattern.front() == '}' || end == std::string_view::npos || pattern[end] == '{')
                throw std::invalid_argument("A stray brace: " + std::string(pattern));
            const auto index = IndexOf(pattern.substr(1, end - 1));
            if (index >= values.size())
                throw std::invalid_argument("No value for {" + std::to_string(index) + '}');
            text += values[index];
            pattern.remove_prefix(end + 1);
        }
    }
    return text;
}
