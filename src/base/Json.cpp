/*
 * Parses JSON with Boost.JSON and writes it with its own formatting. Parsing tries the text as it
 * is and repairs broken characters only after a failure, so valid input does not pay for the
 * repair. Writing walks recursively through a value and appends to a single string through the
 * overloads of `JsonText::Append`, which also serve for single values. `boost/json/src.hpp`
 * compiles the library into this source file, so no other source file of the program may include
 * it.
 */
#include "base/Json.h"

#include <boost/json/src.hpp>

#include <charconv>
#include <cmath>

#include "base/Utf8.h"

namespace
{
// Limits the nesting of arrays and objects in parsed text, and with it the recursion when a parsed
// value is written.
constexpr size_t MaxDepth = 64;
constexpr size_t EscapeLength = 6;

/// Returns the UTF-16 code unit of a `\uXXXX` escape at the start of the text, or 0 if there is none.
unsigned EscapedUnit(std::string_view text)
{
    unsigned unit = 0;
    if (text.size() < EscapeLength || !text.starts_with("\\u"))
        return 0;
    const auto end = text.data() + EscapeLength;
    // Fewer than four hexadecimal digits count as no escape. The 0 returned then is not a
    // surrogate, so the caller leaves the text alone.
    return std::from_chars(text.data() + 2, end, unit, 16).ptr == end ? unit : 0;
}

/// Replaces unpaired UTF-16 surrogates by U+FFFD. They occur because a server that counts characters in
/// UTF-16 may cut a text in the middle of an emoji.
std::string ReplaceUnpairedSurrogates(std::string json)
{
    const auto unitAt = [&](size_t position) { return EscapedUnit(std::string_view(json).substr(position)); };
    // The mask keeps the upper six of the 16 bits, which tell the two kinds of surrogate apart:
    // `d83d` gives `d800` (high) and `de00` gives `dc00` (low).
    const auto isHighSurrogate = [&](size_t position) { return (unitAt(position) & 0xfc00) == 0xd800; };
    const auto isLowSurrogate = [&](size_t position) { return (unitAt(position) & 0xfc00) == 0xdc00; };
    for (size_t i = json.find('\\'); i != json.npos; i = json.find('\\', i + 2)) {
        // The second test runs only if a whole escape was found at `i`, so its position is at most
        // the length of the text and `substr` does not throw. Replacements have the length of the
        // escape, which keeps later positions valid.
        if (isHighSurrogate(i) && isLowSurrogate(i + EscapeLength))
            i += EscapeLength;
        else if (isHighSurrogate(i) || isLowSurrogate(i))
            json.replace(i, EscapeLength, "\\ufffd");
    }
    return json;
}

template<class Number>
void AppendNumber(std::string &out, Number value)
{
    char text[400]; // the largest double has 309 digits
    const auto end = std::to_chars(text, text + sizeof text, value).ptr;
    out.append(text, end);
}

template<class Float>
void AppendFloat(std::string &out, Float value)
{
    // `std::to_chars` would write `nan` or `inf`, which are not JSON.
    if (!std::isfinite(value))
        throw JsonError("NaN and infinity cannot be written as JSON");
    char text[400];
    const auto end = std::to_chars(text, text + sizeof text, value, std::chars_format::fixed).ptr;
    const std::string_view digits(text, size_t(end - text));
    out += digits;
    // Keeps the number a floating-point one when it is read back: 12 is written as `12.0`, since
    // `12` would be parsed as an integer.
    if (digits.find('.') == digits.npos)
        out += ".0";
}
} // namespace

Json ParseJson(std::string_view text, boost::json::storage_ptr memory)
{
    boost::json::parse_options options;
    options.max_depth = MaxDepth;
    boost::system::error_code error;
    auto value = boost::json::parse(text, error, memory, options);
    if (error) {
        // Decoding and encoding again replaces invalid UTF-8, and the result is then searched for
        // unpaired surrogates.
        const auto repaired = ReplaceUnpairedSurrogates(Utf8::FromCodePoints(Utf8::ToCodePoints(text)));
        // An unchanged text would fail again, so the first error is kept.
        if (repaired != text)
            value = boost::json::parse(repaired, error, memory, options);
    }
    if (error)
        throw JsonError(error.message());
    return value;
}

std::string WriteJson(const Json &value)
{
    std::string text;
    JsonText::Append(text, value);
    return text;
}

void JsonText::Append(std::string &out, std::string_view text)
{
    static constexpr char digits[] = "0123456789abcdef";
    out += '"';
    for (const char c : text) {
        switch (c) {
        case '"':
            out += "\\\"";
            break;
        case '\\':
            out += "\\\\";
            break;
        case '\b':
            out += "\\b";
            break;
        case '\f':
            out += "\\f";
            break;
        case '\n':
            out += "\\n";
            break;
        case '\r':
            out += "\\r";
            break;
        case '\t':
            out += "\\t";
            break;
        default:
            if (std::uint8_t(c) < 0x20)
                out.append("\\u00").append({digits[c >> 4], digits[c & 15]});
            else
                out += c;
        }
    }
    out += '"';
}

void JsonText::Append(std::string &out, bool value)
{
    out += value ? "true" : "false";
}

void JsonText::Append(std::string &out, std::int64_t value)
{
    AppendNumber(out, value);
}

void JsonText::Append(std::string &out, std::uint64_t value)
{
    AppendNumber(out, value);
}

void JsonText::Append(std::string &out, double value)
{
    AppendFloat(out, value);
}

// Not routed through `double`, which would turn 0.1f into `0.10000000149011612` instead of `0.1`.
void JsonText::Append(std::string &out, float value)
{
    AppendFloat(out, value);
}

void JsonText::Append(std::string &out, const Json &value)
{
    switch (value.kind()) {
    case boost::json::kind::null:
        out += "null";
        break;
    case boost::json::kind::bool_:
        Append(out, value.get_bool());
        break;
    case boost::json::kind::int64:
        Append(out, value.get_int64());
        break;
    case boost::json::kind::uint64:
        Append(out, value.get_uint64());
        break;
    case boost::json::kind::double_:
        Append(out, value.get_double());
        break;
    case boost::json::kind::string:
        // The conversion selects the overload for texts, as a `boost::json::string` can also be
        // converted to a `Json`.
        Append(out, std::string_view(value.get_string()));
        break;
    case boost::json::kind::array: {
        // Holds the opening bracket until the first element is written and a comma afterwards. If
        // it is still the bracket after the loop, the array was empty and nothing has been written
        // yet. Objects work the same way.
        char separator = '[';
        for (const auto &element : value.get_array()) {
            out += separator;
            Append(out, element);
            separator = ',';
        }
        out += separator == '[' ? "[]" : "]";
        break;
    }
    case boost::json::kind::object: {
        char separator = '{';
        for (const auto &member : value.get_object()) {
            out += separator;
            Append(out, std::string_view(member.key()));
            out += ':';
            Append(out, member.value());
            separator = ',';
        }
        out += separator == '{' ? "{}" : "}";
        break;
    }
    }
}
