/*
 * Converts messages to and from JSON for the templates `ToJson` and `FromJson`, which supply the
 * record of the concrete type.
 */
#include "messages/NetworkMessage.h"

#include <charconv>

#include "base/Record.h"

std::string MessageCodec::Write(int number, const void *message, const RecordType &type)
{
    std::string members;
    type.Write(message, members);
    std::string text = "{\"MsgType\":" + std::to_string(number);
    if (members != "{}")
        text += ',';
    // Starts at index 1 to skip the opening brace: number 6 and `{"ItemId":5}` give
    // `{"MsgType":6,"ItemId":5}`, and `{}` adds just the closing brace.
    text.append(members, 1);
    return text;
}

void MessageCodec::Read(const Json &json, void *message, const RecordType &type)
{
    type.Read(json, message);
}

std::optional<int> MessageCodec::ReadMessageNumber(const Json &json)
{
    const auto *object = json.if_object();
    const auto *number = object ? object->if_contains("MsgType") : nullptr;
    if (!number)
        throw JsonError("A message without MsgType");
    int kind = 0;
    if (const auto *text = number->if_string()) {
        // The number must fill the whole string: "12" gives 12, but "12a", an empty string or an
        // overflow gives no number.
        const auto [end, error] = std::from_chars(text->begin(), text->end(), kind);
        return error == std::errc() && end == text->end() ? std::optional(kind) : std::nullopt;
    }
    try {
        Codec<int>::Read(*number, kind);
        return kind;
    } catch (const JsonError &) {
        return {};
    }
}
