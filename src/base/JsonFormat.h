#pragma once

#include "base/Record.h"

/// Changes how records are read and written as JSON, depending on where the text is used. Applies to nested
/// records as well.
enum class JsonFormat {
    /// Messages and game data: each record follows the rules of its own RecordKind.
    None,
    /// Files on disk, which older and newer builds may read: all members are written, and missing or unknown
    /// members are accepted.
    Saved,
    /// The web API: all members are written, missing or unknown members are accepted, and member names begin
    /// with a lowercase letter. Names are read in any letter case.
    Web,
};

/// Sets the JSON format for all records that the current thread reads or writes during the scope's lifetime.
class JsonFormatScope
{
public:
    explicit JsonFormatScope(JsonFormat format);
    JsonFormatScope(const JsonFormatScope &) = delete;
    ~JsonFormatScope();

private:
    JsonFormat previous;
};

template<class T>
T ReadRecord(const Json &json, JsonFormat format)
{
    const JsonFormatScope scope(format);
    return ReadRecord<T>(json);
}

template<class T>
std::string WriteRecord(const T &record, JsonFormat format)
{
    const JsonFormatScope scope(format);
    return WriteRecord(record);
}
