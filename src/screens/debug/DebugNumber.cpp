/*
 * Keeps the last valid number while the text is edited, so unreadable input leaves `value`
 * unchanged.
 */
#include "screens/debug/DebugNumber.h"

#include "base/NumberFormat.h"

DebugNumber::DebugNumber(ViewModel *parent) : ViewModel(parent)
{
    using Limits = std::numeric_limits<int>;
    // Limits the value before subtracting: the lowest int is raised by one and lowered again, so
    // it stays put instead of overflowing.
    WhileActive(decrease.OnClick, [this] { Set(std::max(value, Limits::min() + 1) - 1); });
    WhileActive(increase.OnClick, [this] { Set(std::min(value, Limits::max() - 1) + 1); });
    WhileActive(field.OnEdit,
                [this](const std::string &text) { value = NumberFormat::ReadInt(text).value_or(value); });
}

void DebugNumber::Set(int number)
{
    value = number;
    field.SetText(std::to_string(number));
}
