#pragma once

#include <cstddef>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "base/Codec.h"
#include "base/ForEach.h"

/// Records are plain structs that can be read from and written to JSON. The struct is defined in a header,
/// and a macro in one source file lists its members:
///
/// struct Price { int ItemId = 0; std::int64_t Gold = 0; };      // Price.h
/// MESSAGE_RECORD(Price, ItemId, Gold)                           // Price.cpp
/// const auto price = ReadRecord<Price>(ParseJson(text));
///
/// Members that the JSON does not contain keep their default values.
template<class T>
T ReadRecord(const Json &json)
{
    T record;
    Codec<T>::Read(json, record);
    return record;
}

template<class T>
std::string WriteRecord(const T &record)
{
    std::string text;
    Codec<T>::Write(record, text);
    return text;
}

/// Defines the JSON format of a record that is sent between client and server. Writing leaves out members
/// with a default value. Reading ignores unknown JSON fields, and throws if a nested record is missing. Does
/// not compile unless all members of the struct are listed, because an unlisted member would never be sent.
#define MESSAGE_RECORD(Type, ...) \
    RECORD_OF_KIND(RecordKind::Message, Type, __VA_ARGS__) \
    CHECK_NAMES_EVERY_MEMBER(Type, __VA_ARGS__)
/// Defines the JSON format of a game data record. An unknown JSON field is an error.
#define STRICT_RECORD(Type, ...) RECORD_OF_KIND(RecordKind::Strict, Type, __VA_ARGS__)
/// Defines the JSON format of a game data record of which the game reads only some fields. Unknown JSON
/// fields are ignored.
#define TOLERANT_RECORD(Type, ...) RECORD_OF_KIND(RecordKind::Tolerant, Type, __VA_ARGS__)

#define RECORD_OF_KIND(kind, Type, ...) \
    template<> \
    const RecordType &RecordOf<Type>() \
    { \
        static const RecordType type(kind, {FOR_EACH(RECORD_FIELD, Type, __VA_ARGS__)}); \
        return type; \
    }
/// Fails to compile unless the number of listed names equals the number of members.
#define CHECK_NAMES_EVERY_MEMBER(Type, ...) \
    static_assert(std::is_empty_v<Type> __VA_OPT__(|| true), #Type " has members that its record lacks"); \
    __VA_OPT__([[maybe_unused]] static void NamesEveryMember(Type &record) { \
        [[maybe_unused]] auto &[__VA_ARGS__] = record; \
    })
#define RECORD_FIELD(Type, name) RecordType::FieldOf<Type>(#name, &Type::name),
