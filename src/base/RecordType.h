#pragma once

#include <cstddef>
#include <string>
#include <string_view>
#include <vector>

#include "base/Json.h"

template<class T>
struct Codec;

enum class RecordKind { Message, Strict, Tolerant };

/// The members of one kind of record, and how each is read and written. One loop serves all records, so
/// a thousand of them cost little to compile.
class RecordType
{
public:
    /// How values of one type are read and written.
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
        const auto place = reinterpret_cast<const char *>(&(sample.*member));
        return {name, size_t(place - reinterpret_cast<const char *>(&sample)), &TypeOf<Member>()};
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

/// Defined for each record by one of the macros of Record.h.
template<class T>
const RecordType &RecordOf();
