#pragma once

#include "base/Record.h"

/// The identity that the servers' database gives to a document. The game only passes it on.
struct ObjectId {
    std::string Digits = "000000000000000000000000";
};

/// Reads JSON as the servers' database writes it: plain, or with its own types spelled out, as in
/// `{"$numberInt": "5"}`, `{"$oid": "…"}`, `NumberLong(5)` or `ObjectId("…")`.
Json ParseExtendedJson(std::string_view text, boost::json::storage_ptr memory = {});

template<>
struct Codec<ObjectId> {
    static constexpr bool IsRecord = false;
    static bool IsDefault(const ObjectId &) { return false; }
    static void Read(const Json &json, ObjectId &value);
    static void Write(const ObjectId &value, std::string &out);
};
