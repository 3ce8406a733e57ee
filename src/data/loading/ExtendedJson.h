#pragma once

#include "base/Record.h"

/// The id of a document in the server's database. The client only stores it.
struct ObjectId {
    std::string Digits = "000000000000000000000000";
};

/// Parses the JSON dialect of the server's database. Accepts plain JSON and typed values such as
/// `{"$numberInt": "5"}`, `{"$oid": "…"}`, `NumberLong(5)` or `ObjectId("…")`.
Json ParseExtendedJson(std::string_view text, boost::json::storage_ptr memory = {});

template<>
struct Codec<ObjectId> {
    static constexpr bool IsRecord = false;
    static bool IsDefault(const ObjectId &) { return false; }
    static void Read(const Json &json, ObjectId &value);
    static void Write(const ObjectId &value, std::string &out);
};
