#pragma once

#include "base/Record.h"

/// Where a text is kept or sent, if that matters more than the kinds of the records in it. A dialect holds
/// at every depth, so a record that travels in messages can also be saved or be part of a web answer.
enum class JsonFormat {
    /// Each record as its kind says.
    None,
    /// A file that older and newer builds read: all members are written, and any may be missing or unknown.
    Saved,
    /// The same for the web API, whose names begin in lower case and match in any.
    Web,
};

/// All records that this thread reads or writes meanwhile speak the dialect.
class JsonFormatScope
{
public:
    explicit JsonFormatScope(JsonFormat dialect);
    JsonFormatScope(const JsonFormatScope &) = delete;
    ~JsonFormatScope();

private:
    JsonFormat before;
};

template<class T>
T ReadRecord(const Json &json, JsonFormat dialect)
{
    const JsonFormatScope scope(dialect);
    return ReadRecord<T>(json);
}

template<class T>
std::string WriteRecord(const T &record, JsonFormat dialect)
{
    const JsonFormatScope scope(dialect);
    return WriteRecord(record);
}
