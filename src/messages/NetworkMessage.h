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

/// Base of all messages. A message is a plain struct whose members have the names on the wire; members that
/// hold their type's default are left out when it is sent. Its number is static, because only a struct
/// without inherited members can be checked by MESSAGE_RECORD.
struct NetworkMessage {
    static constexpr int MsgType = 0;
};

/// A message of the link to the game server: `struct EatMessage : GameMessage<21>`.
template<int number>
struct GameMessage : NetworkMessage {
    static constexpr int MsgType = number;
    static constexpr MessageType Type{number};
};

/// A message of the link to the chat server.
template<int number>
struct ChatMessage : NetworkMessage {
    static constexpr int MsgType = number;
    static constexpr ChatMessageType Type{number};
};

/// A struct of its own kind. The base alone would travel without its members.
template<class T>
concept AnyMessage = std::derived_from<T, NetworkMessage> && requires { T::Type; };

namespace MessageCodec
{
std::string Write(int number, const void *message, const RecordType &type);
void Read(const Json &json, void *message, const RecordType &type);
/// The number of a received message's kind; nothing when it is none. Throws JsonError when the text is no
/// message at all.
std::optional<int> KindOf(const Json &json);
} // namespace MessageCodec

template<AnyMessage Message>
std::string ToJson(const Message &message)
{
    return MessageCodec::Write(message.MsgType, &message, RecordOf<Message>());
}

/// Throws JsonError when a member does not fit. Members that are absent keep their defaults.
template<AnyMessage Message>
Message FromJson(const Json &json)
{
    Message message;
    MessageCodec::Read(json, &message, RecordOf<Message>());
    return message;
}
