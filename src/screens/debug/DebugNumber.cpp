#include "screens/debug/DebugNumber.h"

#include <charconv>

DebugNumber::DebugNumber(Screen *above) : Screen(above)
{
    using Limits = std::numeric_limits<int>;
    WhileActive(decrease.OnClick, [this] { Set(std::max(value, Limits::min() + 1) - 1); });
    WhileActive(increase.OnClick, [this] { Set(std::min(value, Limits::max() - 1) + 1); });
    WhileActive(field.OnEdit, [this](const std::string &text) { value = Read(text).value_or(value); });
}

std::optional<int> DebugNumber::Read(std::string_view text)
{
    int number = 0;
    const auto *end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, number);
    return error == std::errc() && stop == end ? std::optional(number) : std::nullopt;
}

void DebugNumber::Set(int number)
{
    value = number;
    field.SetText(std::to_string(number));
}
