#pragma once

#include "base/Record.h"

/// The rules for reading and writing records as JSON, for different uses. They also apply to the records
/// inside a record.
enum class JsonFormat {
    /// For messages and game data. The macro that declares a record, such as `STRICT_RECORD`, determines
    /// whether missing and unknown fields are accepted.
    Default,
    /// For files on disk, which older and newer builds may read: all fields are written, and missing or
    /// unknown fields are accepted.
    Saved,
    /// For the web API: all fields are written, missing or unknown fields are accepted, and field names begin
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
