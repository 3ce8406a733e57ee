#pragma once

#include <cstddef>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "base/Codec.h"
#include "base/ForEach.h"

/// Plain structs that read and write themselves as JSON. A record lists its members once, in a source
/// file; its header stays a plain struct:
///
///     struct Price { int ItemId = 0; std::int64_t Gold = 0; };      // Price.h
///     MESSAGE_RECORD(Price, ItemId, Gold)                           // Price.cpp
///     const auto price = ReadRecord<Price>(ParseJson(text));
///
/// Members that are absent keep the values that the struct gives them.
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

/// What travels between client and server. Unknown members are skipped, a member that is itself a
/// record must be there, and members with a default value are left out when written. Does not compile
/// unless it names every member of the struct: a missing one would always arrive as its default.
#define MESSAGE_RECORD(Type, ...) \
    RECORD_OF_KIND(RecordKind::Message, Type, __VA_ARGS__) \
    CHECK_NAMES_EVERY_MEMBER(Type, __VA_ARGS__)
/// Game data. A member that the record does not know is an error.
#define STRICT_RECORD(Type, ...) RECORD_OF_KIND(RecordKind::Strict, Type, __VA_ARGS__)
/// Game data of which the game reads only a part.
#define TOLERANT_RECORD(Type, ...) RECORD_OF_KIND(RecordKind::Tolerant, Type, __VA_ARGS__)

#define RECORD_OF_KIND(kind, Type, ...) \
    template<> \
    const RecordType &RecordOf<Type>() \
    { \
        static const RecordType type(kind, {FOR_EACH(RECORD_FIELD, Type, __VA_ARGS__)}); \
        return type; \
    }
/// Fails to compile unless the list has as many names as the struct has members.
#define CHECK_NAMES_EVERY_MEMBER(Type, ...) \
    static_assert(std::is_empty_v<Type> __VA_OPT__(|| true), #Type " has members that its record lacks"); \
    __VA_OPT__([[maybe_unused]] static void NamesEveryMember(Type &record) { \
        [[maybe_unused]] auto &[__VA_ARGS__] = record; \
    })
#define RECORD_FIELD(Type, name) RecordType::FieldOf<Type>(#name, &Type::name),
