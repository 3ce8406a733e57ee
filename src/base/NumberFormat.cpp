#include "base/NumberFormat.h"

#include <charconv>

namespace
{
NumberFormat::Signs current;

std::string WithDeviceSigns(std::string text, bool grouped)
{
    const size_t start = text.starts_with('-') ? 1 : 0;
    const size_t point = std::min(text.find('.'), text.size());
    if (point < text.size())
        text.replace(point, 1, current.Decimal);
    if (grouped)
        for (size_t place = point; place > start + 3;)
            text.insert(place -= 3, current.Group);
    return text;
}

void RemoveAll(std::string &text, std::string_view part)
{
    if (!part.empty())
        for (size_t found = 0; (found = text.find(part, found)) != std::string::npos;)
            text.erase(found, part.size());
}

/// The shortest text that reads back as the same number.
template<class Number>
std::string Shortest(Number value)
{
    char text[400];
    return {text, std::to_chars(text, std::end(text), value, std::chars_format::fixed).ptr};
}
} // namespace

void NumberFormat::SetSigns(Signs signs)
{
    current = std::move(signs);
}

std::string NumberFormat::Grouped(const Decimal &value, int places)
{
    auto text = value.Rounded(places).ToText();
    if (places > 0) {
        const auto point = text.find('.');
        const size_t written = point == std::string::npos ? 0 : text.size() - point - 1;
        if (written == 0)
            text += '.';
        text.append(size_t(places) - written, '0');
    }
    return WithDeviceSigns(text, true);
}

std::string NumberFormat::Grouped(double value, int places)
{
    const auto exact = Decimal::FromText(Shortest(value));
    return exact ? Grouped(*exact, places) : WithDeviceSigns(Shortest(value), false);
}

std::string NumberFormat::Plain(const Decimal &value)
{
    return WithDeviceSigns(value.ToText(), false);
}

std::string NumberFormat::Plain(float value)
{
    return WithDeviceSigns(Shortest(value), false);
}

std::string NumberFormat::Plain(double value)
{
    return WithDeviceSigns(Shortest(value), false);
}

std::optional<Decimal> NumberFormat::Read(std::string_view typed)
{
    std::string text(typed);
    RemoveAll(text, " ");
    RemoveAll(text, current.Group);
    if (const auto sign = text.find(current.Decimal); sign != std::string::npos)
        text.replace(sign, current.Decimal.size(), ".");
    return Decimal::FromText(text);
}

std::string NumberFormat::Invariant(double value)
{
    return Shortest(value);
}

std::string NumberFormat::Invariant(float value)
{
    return Shortest(value);
}
