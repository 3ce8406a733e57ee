#include "base/DecimalExtensions.h"

#include "base/NumberFormat.h"

std::string DecimalExtensions::ToKMB(const Decimal &number)
{
    struct Unit {
        int size;
        const char *suffix;
    };
    for (const auto &[size, suffix] : {Unit{1'000'000'000, "B"}, Unit{1'000'000, "M"}, Unit{1000, "K"}})
        if (number >= size || number <= -size)
            return NumberFormat::Plain((number * 10 / size).Floor() / 10) + suffix;
    return number.ToText();
}
