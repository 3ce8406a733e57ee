#include "base/Codec.h"

std::int64_t Codecs::ReadInteger(const Json &json, std::int64_t min, std::int64_t max)
{
    std::int64_t number = 0;
    if (const auto *whole = json.if_int64()) {
        number = *whole;
    } else if (const auto *fraction = json.if_double()) {
        constexpr double limit = 9223372036854775808.0;
        if (*fraction != std::trunc(*fraction) || *fraction < -limit || *fraction >= limit)
            throw JsonError("expected a whole number");
        number = std::int64_t(*fraction);
    } else {
        throw JsonError("expected a whole number");
    }
    if (number < min || number > max)
        throw JsonError("number out of range");
    return number;
}

std::uint64_t Codecs::ReadUnsignedInteger(const Json &json)
{
    if (const auto *large = json.if_uint64())
        return *large;
    return std::uint64_t(ReadInteger(json, 0, std::numeric_limits<std::int64_t>::max()));
}

double Codecs::ReadDouble(const Json &json)
{
    if (!json.is_number())
        throw JsonError("expected a number");
    return json.to_number<double>();
}

Decimal Codecs::ReadDecimal(const Json &json)
{
    if (const auto *whole = json.if_int64())
        return *whole;
    if (const auto *whole = json.if_uint64())
        return *whole;
    try {
        return Decimal(ReadDouble(json));
    } catch (const std::overflow_error &) {
        throw JsonError("number out of range");
    }
}

std::string_view Codecs::ReadString(const Json &json)
{
    if (!json.is_string())
        throw JsonError("expected a text");
    return json.get_string();
}
