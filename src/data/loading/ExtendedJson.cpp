#include "data/loading/ExtendedJson.h"

#include <cctype>
#include <charconv>

namespace
{
size_t EndOfText(std::string_view json, size_t quote)
{
    for (size_t i = quote + 1; i < json.size(); ++i) {
        if (json[i] == '\\')
            ++i;
        else if (json[i] == '"')
            return i + 1;
    }
    return json.size();
}

size_t StartOfWord(std::string_view json, size_t end)
{
    while (end > 0 && std::isalpha(std::uint8_t(json[end - 1])))
        --end;
    return end;
}

/// `ObjectId("5")` becomes `{"$oid":"5"}`, and `NumberInt("5")` becomes `5`.
std::string PlainCall(std::string_view function, std::string_view argument)
{
    if (function == "ObjectId")
        return "{\"$oid\":" + std::string(argument) + '}';
    if (function != "NumberInt" && function != "NumberLong")
        throw JsonError("unknown type " + std::string(function));
    if (argument.size() >= 2 && argument.front() == '"')
        argument = argument.substr(1, argument.size() - 2);
    return std::string(argument);
}

std::string WithoutCalls(std::string_view json)
{
    std::string plain;
    plain.reserve(json.size() + json.size() / 16); // ids are longer when spelt plainly
    size_t copied = 0;
    for (size_t i = 0; i < json.size();) {
        if (json[i] == '"') {
            i = EndOfText(json, i);
        } else if (json[i] == '(') {
            const auto name = StartOfWord(json, i);
            const auto close = json.find(')', i);
            if (close == json.npos)
                throw JsonError("a bracket is not closed");
            plain += json.substr(copied, name - copied);
            plain += PlainCall(json.substr(name, i - name), json.substr(i + 1, close - i - 1));
            copied = i = close + 1;
        } else {
            ++i;
        }
    }
    plain += json.substr(copied);
    return plain;
}

template<class Number>
Number ToNumber(std::string_view text)
{
    Number number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size())
        throw JsonError("expected a number, not " + std::string(text));
    return number;
}

void SpellNumbersPlainly(Json &value)
{
    if (auto *array = value.if_array()) {
        for (auto &element : *array)
            SpellNumbersPlainly(element);
    } else if (auto *object = value.if_object()) {
        const auto *text = object->size() == 1 ? object->begin()->value().if_string() : nullptr;
        const auto type = text ? std::string_view(object->begin()->key()) : std::string_view();
        if (type == "$numberInt" || type == "$numberLong")
            value = ToNumber<std::int64_t>(*text);
        else if (type == "$numberDouble")
            value = ToNumber<double>(*text);
        else
            for (auto &member : *object)
                SpellNumbersPlainly(member.value());
    }
}
} // namespace

Json ParseExtendedJson(std::string_view text, boost::json::storage_ptr memory)
{
    Json json = text.find('(') == text.npos ? ParseJson(text, memory) : ParseJson(WithoutCalls(text), memory);
    if (text.find("\"$number") != text.npos)
        SpellNumbersPlainly(json);
    return json;
}

void Codec<ObjectId>::Read(const Json &json, ObjectId &value)
{
    const auto *object = json.if_object();
    const auto *digits = object ? object->if_contains("$oid") : nullptr;
    if (!digits)
        throw JsonError("expected an object id");
    value.Digits = Codecs::Text(*digits);
}

void Codec<ObjectId>::Write(const ObjectId &value, std::string &out)
{
    out += "ObjectId(";
    JsonText::Append(out, std::string_view(value.Digits));
    out += ')';
}
