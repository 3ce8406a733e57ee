#pragma once

#include <charconv>
#include <cmath>
#include <concepts>
#include <cstdint>
#include <limits>
#include <optional>
#include <string>
#include <type_traits>
#include <vector>

#include "base/DateTime.h"
#include "base/Decimal.h"
#include "base/Enum.h"
#include "base/OrderedMap.h"
#include "base/RecordType.h"

/// Converts values of type T from and to JSON. This primary template is for records (see Record.h). Other
/// types need a specialisation with the same four members.
template<class T>
struct Codec {
    static constexpr bool IsRecord = true;
    static bool IsDefault(const T &) { return false; }
    static void Read(const Json &json, T &value)
    {
        const auto &type = RecordOf<T>();
        value = T(); // resets members that the JSON does not contain
        if (json.is_null() && type.Kind() != RecordKind::Message)
            return;
        type.Read(json, &value);
    }
    static void Write(const T &value, std::string &out) { RecordOf<T>().Write(&value, out); }
};

namespace Codecs
{
/// Reads an integer. Also accepts a number such as `7.0`.
std::int64_t ReadInteger(const Json &json, std::int64_t min, std::int64_t max);
std::uint64_t ReadUnsignedInteger(const Json &json);
double ReadDouble(const Json &json);
Decimal ReadDecimal(const Json &json);
std::string_view ReadString(const Json &json);
/// True while this thread reads a message. Map entries whose key is an unknown enumerator are then skipped,
/// because the server may be newer than the client.
bool IsInMessage();
} // namespace Codecs

template<std::integral T>
    requires(!std::same_as<T, bool>)
struct Codec<T> {
    static constexpr bool IsRecord = false;
    static bool IsDefault(T value) { return value == 0; }
    static void Read(const Json &json, T &value)
    {
        if constexpr (std::same_as<T, std::uint64_t>)
            value = Codecs::ReadUnsignedInteger(json);
        else
            value =
                T(Codecs::ReadInteger(json, std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
    }
    static void Write(T value, std::string &out)
    {
        JsonText::Append(out, std::conditional_t<std::is_signed_v<T>, std::int64_t, std::uint64_t>(value));
    }
};

template<>
struct Codec<bool> {
    static constexpr bool IsRecord = false;
    static bool IsDefault(bool value) { return !value; }
    static void Read(const Json &json, bool &value)
    {
        if (!json.is_bool())
            throw JsonError("expected true or false");
        value = json.get_bool();
    }
    static void Write(bool value, std::string &out) { JsonText::Append(out, value); }
};

template<std::floating_point T>
struct Codec<T> {
    static constexpr bool IsRecord = false;
    static bool IsDefault(T value) { return value == 0; }
    static void Read(const Json &json, T &value)
    {
        const double number = Codecs::ReadDouble(json);
        if (std::abs(number) > std::numeric_limits<T>::max())
            throw JsonError("number out of range");
        value = T(number);
    }
    static void Write(T value, std::string &out) { JsonText::Append(out, value); }
};

/// Writes enumerators as numbers. Reads numbers, including unknown ones, and names.
template<class T>
    requires std::is_enum_v<T>
struct Codec<T> {
    using Number = std::underlying_type_t<T>;
    static constexpr bool IsRecord = false;
    static bool IsDefault(T value) { return Number(value) == 0; }
    static void Read(const Json &json, T &value)
    {
        if (const auto *name = json.if_string()) {
            value = FromText(*name);
            return;
        }
        Number number;
        Codec<Number>::Read(json, number);
        value = T(number);
    }
    static void Write(T value, std::string &out) { Codec<Number>::Write(Number(value), out); }
    static T FromText(std::string_view name)
    {
        if (const auto value = EnumFromName<T>(name))
            return *value;
        throw JsonError("unknown name " + std::string(name));
    }
};

template<>
struct Codec<std::string> {
    static constexpr bool IsRecord = false;
    static bool IsDefault(const std::string &) { return false; }
    static void Read(const Json &json, std::string &value)
    {
        value = json.is_null() ? std::string_view() : Codecs::ReadString(json);
    }
    static void Write(const std::string &value, std::string &out)
    {
        JsonText::Append(out, std::string_view(value));
    }
};

template<>
struct Codec<DateTime> {
    static constexpr bool IsRecord = false;
    static bool IsDefault(DateTime value) { return value.Ticks() == 0; }
    static void Read(const Json &json, DateTime &value)
    {
        const auto time = DateTime::FromIso(Codecs::ReadString(json));
        if (!time)
            throw JsonError("expected a date and time");
        value = *time;
    }
    static void Write(DateTime value, std::string &out)
    {
        JsonText::Append(out, std::string_view(value.ToIso()));
    }
};

template<>
struct Codec<Decimal> {
    static constexpr bool IsRecord = false;
    static bool IsDefault(const Decimal &value) { return value == 0; }
    static void Read(const Json &json, Decimal &value) { value = Codecs::ReadDecimal(json); }
    static void Write(const Decimal &value, std::string &out)
    {
        const auto text = value.ToText();
        out += text;
        if (text.find('.') == std::string::npos)
            out += ".0";
    }
};

template<>
struct Codec<Json> {
    static constexpr bool IsRecord = false;
    static bool IsDefault(const Json &) { return false; }
    static void Read(const Json &json, Json &value) { value = json; }
    static void Write(const Json &value, std::string &out) { JsonText::Append(out, value); }
};

template<class T>
struct Codec<std::optional<T>> {
    static constexpr bool IsRecord = false;
    static bool IsDefault(const std::optional<T> &value) { return !value; }
    static void Read(const Json &json, std::optional<T> &value)
    {
        value.reset();
        if (!json.is_null())
            Codec<T>::Read(json, value.emplace());
    }
    static void Write(const std::optional<T> &value, std::string &out)
    {
        if (value)
            Codec<T>::Write(*value, out);
        else
            out += "null";
    }
};

template<class T>
struct Codec<std::vector<T>> {
    static constexpr bool IsRecord = false;
    static bool IsDefault(const std::vector<T> &) { return false; }
    static void Read(const Json &json, std::vector<T> &value)
    {
        value.clear();
        if (json.is_null())
            return;
        const auto *array = json.if_array();
        if (!array)
            throw JsonError("expected a list");
        value.reserve(array->size());
        for (const auto &element : *array) {
            T next{};
            try {
                Codec<T>::Read(element, next);
            } catch (const JsonError &error) {
                throw JsonError('[' + std::to_string(value.size()) + "] " + error.what());
            }
            value.push_back(std::move(next));
        }
    }
    static void Write(const std::vector<T> &value, std::string &out)
    {
        char separator = '[';
        for (const auto &element : value) {
            out += separator;
            Codec<T>::Write(element, out);
            separator = ',';
        }
        out += separator == '[' ? "[]" : "]";
    }
};

/// Converts map keys from and to text. Strings stay as they are, numbers are written in decimal, and
/// enumerators by name.
template<class T>
struct KeyCodec {
    static std::string ToText(const T &key)
    {
        if constexpr (std::is_enum_v<T>)
            return EnumName(key);
        else if constexpr (std::integral<T>)
            return std::to_string(key);
        else
            return key;
    }
    /// Returns true for a name that the enumeration does not contain in this build, and false for numbers.
    static bool IsUnknownName(std::string_view text)
    {
        if constexpr (std::is_enum_v<T>)
            return text.find_first_not_of("-0123456789") != text.npos && !EnumFromName<T>(text);
        return false;
    }
    static T FromText(std::string_view text)
    {
        if constexpr (std::is_same_v<T, std::string>) {
            return T(text);
        } else {
            std::int64_t number = 0;
            const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
            if (error == std::errc() && end == text.data() + text.size()) {
                T key;
                Codec<T>::Read(number, key);
                return key;
            }
            if constexpr (std::is_enum_v<T>)
                return Codec<T>::FromText(text);
            throw JsonError("expected a number as key, not " + std::string(text));
        }
    }
};

template<class Key, class T>
struct Codec<OrderedMap<Key, T>> {
    static constexpr bool IsRecord = false;
    static bool IsDefault(const OrderedMap<Key, T> &) { return false; }
    static void Read(const Json &json, OrderedMap<Key, T> &value)
    {
        value.Clear();
        if (json.is_null())
            return;
        const auto *object = json.if_object();
        if (!object)
            throw JsonError("expected an object");
        for (const auto &member : *object) {
            if (Codecs::IsInMessage() && KeyCodec<Key>::IsUnknownName(member.key()))
                continue;
            T next{};
            try {
                Codec<T>::Read(member.value(), next);
            } catch (const JsonError &error) {
                throw JsonError(std::string(member.key()) + ": " + error.what());
            }
            value.Set(KeyCodec<Key>::FromText(member.key()), std::move(next));
        }
    }
    static void Write(const OrderedMap<Key, T> &value, std::string &out)
    {
        char separator = '{';
        for (const auto &[key, element] : value) {
            out += separator;
            JsonText::Append(out, std::string_view(KeyCodec<Key>::ToText(key)));
            out += ':';
            Codec<T>::Write(element, out);
            separator = ',';
        }
        out += separator == '{' ? "{}" : "}";
    }
};
