/*
 * Reads and writes structs as JSON by walking a table of fields, each with a name, a byte offset
 * and the functions for its type. Two thread-local settings steer this: the current format, which
 * JsonFormatScope sets and restores, and the flag that a message is being read, which ReadScope
 * keeps. Both also hold for the member functions called in between, so nested records are affected
 * by what surrounds them.
 */
#include "base/Record.h"

#include <utility>

#include "base/JsonFormat.h"
#include "base/Utf8.h"

namespace
{
thread_local JsonFormat currentFormat = JsonFormat::Default;

RecordKind EffectiveKind(RecordKind kind)
{
    // In other formats even messages count as tolerant: default values are written, and missing
    // nested records are accepted.
    return currentFormat == JsonFormat::Default ? kind : RecordKind::Tolerant;
}

/// Tracks whether the current thread is reading a message. Inside messages, even strict records accept
/// unknown fields, because the server may be newer than the client.
class ReadScope
{
public:
    explicit ReadScope(RecordKind kind)
        : wasInMessage(std::exchange(isInMessage, isInMessage || kind == RecordKind::Message)),
          rejectsUnknown(kind == RecordKind::Strict && !wasInMessage)
    {
    }
    ReadScope(const ReadScope &) = delete;
    // Restores the old value instead of clearing it, so that the end of a nested message does not
    // end the outer one.
    ~ReadScope() { isInMessage = wasInMessage; }

    bool RejectsUnknownMembers() const { return rejectsUnknown; }

    static inline thread_local bool isInMessage = false;

private:
    // Must stay declared before `rejectsUnknown`, whose initialiser reads it. Members are
    // initialised in the order of declaration.
    const bool wasInMessage;
    const bool rejectsUnknown;
};
} // namespace

bool Codecs::IsInMessage()
{
    return ReadScope::isInMessage;
}

JsonFormatScope::JsonFormatScope(JsonFormat format) : previous(std::exchange(currentFormat, format))
{
}

JsonFormatScope::~JsonFormatScope()
{
    currentFormat = previous;
}

RecordType::RecordType(RecordKind kind, std::vector<Field> fields) : kind(kind), fields(std::move(fields))
{
}

const RecordType::Field *RecordType::FindField(std::string_view name, size_t expected) const
{
    // `expected` is the index after the last match, so members in listed order need one comparison
    // each. Others cost a search through all fields.
    if (expected < fields.size() && fields[expected].name == name)
        return &fields[expected]; // records are usually written in the order in which the fields are listed
    for (const auto &field : fields)
        if (field.name == name ||
            (currentFormat == JsonFormat::Web && Utf8::EqualsIgnoringCase(field.name, name)))
            return &field;
    return nullptr;
}

void RecordType::Read(const Json &json, void *record) const
{
    const auto effectiveKind = EffectiveKind(kind);
    // Null leaves the record as it is. For a message it falls through to the exception below,
    // because null is not an object.
    if (json.is_null() && effectiveKind != RecordKind::Message)
        return;
    const auto *object = json.if_object();
    if (!object)
        throw JsonError("expected an object");
    const ReadScope scope(effectiveKind);
    size_t expected = 0;
    for (const auto &member : *object) {
        const auto *field = FindField(member.key(), expected);
        if (!field && scope.RejectsUnknownMembers())
            throw JsonError("unknown member " + std::string(member.key()));
        if (!field)
            continue;
        expected = size_t(field - fields.data()) + 1;
        try {
            field->type->Read(member.value(), static_cast<char *>(record) + field->offset);
        } catch (const JsonError &error) {
            // Each level puts its field name in front, so the final text shows the path, such as
            // "Outer: Inner: expected an object".
            throw JsonError(std::string(field->name) + ": " + error.what());
        }
    }
    if (effectiveKind != RecordKind::Message)
        return;
    // Only nested records must be present, since other members may have been left out for having
    // their default value.
    for (const auto &field : fields)
        if (field.type->isRecord && !object->contains(field.name))
            throw JsonError("missing member " + std::string(field.name));
}

void RecordType::Write(const void *record, std::string &out) const
{
    const auto effectiveKind = EffectiveKind(kind);
    char separator = '{';
    for (const auto &field : fields) {
        const void *value = static_cast<const char *>(record) + field.offset;
        if (effectiveKind == RecordKind::Message && field.type->IsDefault(value))
            continue;
        out += separator;
        // If `out` is `{` before the name is appended, its size is 1 and the letter is at index 2,
        // after the quote. In the web format `ItemId` becomes `itemId`.
        const auto firstLetter = out.size() + 1; // after the opening quote
        JsonText::Append(out, field.name);
        if (currentFormat == JsonFormat::Web)
            out[firstLetter] = char(Utf8::ToLower(out[firstLetter]));
        out += ':';
        field.type->Write(value, out);
        separator = ',';
    }
    // A separator that is still `{` means that no field was written, so the opening brace is
    // missing too.
    out += separator == '{' ? "{}" : "}";
}
