#pragma once

#include <cstddef>
#include <string>
#include <string_view>
#include <vector>

#include "base/Json.h"

template<class T>
struct Codec;

enum class RecordKind { Message, Strict, Tolerant };

/// Describes the members of a record type, and how to read and write each of them. All record types share the
/// same functions, so that thousands of records compile quickly.
class RecordType
{
public:
    /// The functions that read and write one member type.
    struct ValueType {
        void (*Read)(const Json &json, void *value);
        void (*Write)(const void *value, std::string &out);
        bool (*IsDefault)(const void *value);
        bool isRecord;
    };

    struct Field {
        std::string_view name;
        size_t offset;
        const ValueType *type;
    };

    RecordType(RecordKind kind, std::vector<Field> fields);

    void Read(const Json &json, void *record) const;
    void Write(const void *record, std::string &out) const;
    RecordKind Kind() const { return kind; }
    const std::vector<Field> &Fields() const { return fields; }

    template<class Record, class Owner, class Member>
    static Field FieldOf(std::string_view name, Member Owner::*member)
    {
        static const Record sample{};
        const auto address = reinterpret_cast<const char *>(&(sample.*member));
        return {name, size_t(address - reinterpret_cast<const char *>(&sample)), &TypeOf<Member>()};
    }

private:
    template<class T>
    static const ValueType &TypeOf()
    {
        static constexpr ValueType type{
            [](const Json &json, void *value) { Codec<T>::Read(json, *static_cast<T *>(value)); },
            [](const void *value, std::string &out) { Codec<T>::Write(*static_cast<const T *>(value), out); },
            [](const void *value) { return Codec<T>::IsDefault(*static_cast<const T *>(value)); },
            Codec<T>::IsRecord,
        };
        return type;
    }

    const Field *FindField(std::string_view name, size_t expected) const;

    RecordKind kind;
    std::vector<Field> fields;
};

/// Returns the description of the record type T. Each record defines it with one of the macros in Record.h.
template<class T>
const RecordType &RecordOf();
