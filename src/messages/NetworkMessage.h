#pragma once

#include <concepts>
#include <optional>
#include <string>

namespace boost::json
{
class value;
}
using Json = boost::json::value;

class RecordType;
template<class T>
const RecordType &RecordOf();

enum class MessageType;
enum class ChatMessageType;

/// The base of all messages. A message is a plain struct whose members have the same names as in the JSON
/// that is sent. Members with the default value of their type are not sent.
///
/// The message number is static, because `MESSAGE_RECORD` does not support structs that inherit data members.
struct NetworkMessage {
    static constexpr int MsgType = 0;
};

/// A message between client and game server, for example `struct EatMessage : GameMessage<21>`.
template<int number>
struct GameMessage : NetworkMessage {
    static constexpr int MsgType = number;
    static constexpr MessageType Type{number};
};

/// A message between client and chat server.
template<int number>
struct ChatMessage : NetworkMessage {
    static constexpr int MsgType = number;
    static constexpr ChatMessageType Type{number};
};

/// Any message struct except the base `NetworkMessage`, which has no message type.
template<class T>
concept AnyMessage = std::derived_from<T, NetworkMessage> && requires { T::Type; };

namespace MessageCodec
{
std::string Write(int number, const void *message, const RecordType &type);
void Read(const Json &json, void *message, const RecordType &type);
/// Returns `MsgType`, the number of the message type, or `std::nullopt` if it is not a valid number. Throws
/// `JsonError` if there is no `MsgType`.
std::optional<int> ReadMessageNumber(const Json &json);
} // namespace MessageCodec

template<AnyMessage Message>
std::string ToJson(const Message &message)
{
    return MessageCodec::Write(message.MsgType, &message, RecordOf<Message>());
}

/// Reads a message. Members that the JSON does not contain keep their default values. Throws `JsonError` if a
/// value has the wrong type.
template<AnyMessage Message>
Message FromJson(const Json &json)
{
    Message message;
    MessageCodec::Read(json, &message, RecordOf<Message>());
    return message;
}
