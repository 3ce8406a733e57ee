#include "data/loading/ExtendedJson.h"

#include <cctype>
#include <charconv>
#include <cmath>

namespace
{
size_t FindStringEnd(std::string_view json, size_t quote)
{
    for (size_t i = quote + 1; i < json.size(); ++i) {
        if (json[i] == '\\')
            ++i;
        else if (json[i] == '"')
            return i + 1;
    }
    return json.size();
}

size_t FindWordStart(std::string_view json, size_t end)
{
    while (end > 0 && std::isalpha(std::uint8_t(json[end - 1])))
        --end;
    return end;
}

/// Returns the position of the bracket that closes a call such as `NumberInt(5)`. The call can contain
/// strings and other calls.
size_t FindClosingBracket(std::string_view json, size_t bracket)
{
    size_t depth = 0;
    for (size_t i = bracket; i < json.size(); i = json[i] == '"' ? FindStringEnd(json, i) : i + 1) {
        if (json[i] == '(')
            ++depth;
        else if (json[i] == ')' && --depth == 0)
            return i;
    }
    throw JsonError("a bracket is not closed");
}

std::string_view WithoutQuotes(std::string_view text)
{
    return text.size() >= 2 && text.front() == '"' ? text.substr(1, text.size() - 2) : text;
}

/// Returns a value together with its type as a JSON object, such as `{"$numberDecimal":"1.5"}`.
std::string WrapInType(std::string_view type, std::string_view content)
{
    return WriteJson(JsonObject{{'$' + std::string(type), content}});
}

/// Converts a call to plain JSON: `ObjectId("5")` becomes `{"$oid":"5"}`, and `NumberInt("5")` becomes `5`.
/// Calls of unknown types become objects, so that they cannot be mistaken for a number or a string.
std::string ConvertCall(std::string_view function, std::string_view argument)
{
    if (function.empty())
        throw JsonError("a bracket follows no type");
    if (function == "ObjectId")
        return "{\"$oid\":" + std::string(argument) + '}';
    if (function == "NumberInt" || function == "NumberLong")
        return std::string(WithoutQuotes(argument));
    if (function == "NumberDecimal")
        return WrapInType("numberDecimal", WithoutQuotes(argument));
    return WrapInType(function, argument);
}

std::string ConvertCalls(std::string_view json)
{
    constexpr std::string_view NewKeyword = "new "; // as in `new Date(0)`
    std::string plain;
    plain.reserve(json.size() + json.size() / 16); // ids are longer in plain JSON
    size_t copied = 0;
    for (size_t i = 0; i < json.size();) {
        if (json[i] == '"') {
            i = FindStringEnd(json, i);
        } else if (json[i] == '(') {
            const auto name = FindWordStart(json, i);
            const auto close = FindClosingBracket(json, i);
            auto before = json.substr(copied, name - copied);
            if (before.ends_with(NewKeyword))
                before.remove_suffix(NewKeyword.size());
            plain += before;
            plain += ConvertCall(json.substr(name, i - name), json.substr(i + 1, close - i - 1));
            copied = i = close + 1;
        } else {
            ++i;
        }
    }
    plain += json.substr(copied);
    return plain;
}

/// Returns `std::nullopt` for numbers that JSON cannot represent: too large, infinite or NaN.
template<class Number>
std::optional<Json> ToNumber(std::string_view text)
{
    Number number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error == std::errc::invalid_argument || end != text.data() + text.size())
        throw JsonError("expected a number, not " + std::string(text));
    if (error != std::errc() || !std::isfinite(number))
        return std::nullopt;
    return Json(number);
}

void ConvertNumbers(Json &value)
{
    if (auto *array = value.if_array()) {
        for (auto &element : *array)
            ConvertNumbers(element);
    } else if (auto *object = value.if_object()) {
        const auto *text = object->size() == 1 ? object->begin()->value().if_string() : nullptr;
        const auto type = text ? std::string_view(object->begin()->key()) : std::string_view();
        if (type == "$numberInt" || type == "$numberLong")
            value = ToNumber<std::int64_t>(*text).value_or(value);
        else if (type == "$numberDouble" || type == "$numberDecimal")
            value = ToNumber<double>(*text).value_or(value);
        else
            for (auto &member : *object)
                ConvertNumbers(member.value());
    }
}
} // namespace

Json ParseExtendedJson(std::string_view text, boost::json::storage_ptr memory)
{
    std::string plain;
    if (text.find('(') != text.npos)
        text = plain = ConvertCalls(text);
    Json json = ParseJson(text, memory);
    if (text.find("\"$number") != text.npos)
        ConvertNumbers(json);
    return json;
}

void Codec<ObjectId>::Read(const Json &json, ObjectId &value)
{
    const auto *object = json.if_object();
    const auto *digits = object ? object->if_contains("$oid") : &json; // plain JSON contains only the string
    if (!digits || !digits->is_string())
        throw JsonError("expected an object id");
    value.Digits = digits->get_string();
}

void Codec<ObjectId>::Write(const ObjectId &value, std::string &out)
{
    out += "ObjectId(";
    JsonText::Append(out, std::string_view(value.Digits));
    out += ')';
}
