#pragma once

#include <functional>
#include <optional>

#include "base/Event.h"
#include "messages/NetworkMessage.h"

/// What each message from the game server sets off: one row for each type. It stands in the `…Handlers.cpp`
/// of the folder that owns what changes.
namespace MessageHandlers
{
/// For a row that acts before it reads, or does not read at all. Throws when the type has a row already.
void Add(MessageType type, std::function<void(const Json &message)> handler);

/// `Add<EndCombatMessage>([](const auto &message) { … })`
template<AnyMessage Message, class Handler>
void Add(Handler handler)
{
    Add(Message::Type, [handler](const Json &json) { handler(FromJson<Message>(json)); });
}

/// For an answer that the player waits for: his wait is over first, also when it cannot be read.
void AddResponse(MessageType type, std::function<void(const Json &message)> handler);
template<AnyMessage Message, class Handler>
void AddResponse(Handler handler)
{
    AddResponse(Message::Type, [handler](const Json &json) { handler(FromJson<Message>(json)); });
}

template<class T>
const T &ValueOf(const T &member)
{
    return member;
}
template<class T>
T ValueOf(const std::optional<T> &member)
{
    return member.value_or(T());
}

/// Rows that only raise an event: with the message, with some of its members, or with nothing.
template<AnyMessage Message>
void AddEvent(Event<const Message &> &event)
{
    Add<Message>([&event](const Message &message) { event(message); });
}
template<class... Args, AnyMessage Message, class... Members>
    requires(sizeof...(Members) > 0)
void AddEvent(Event<Args...> &event, Members Message::*...members)
{
    Add<Message>([&event, members...](const Message &message) { event(ValueOf(message.*members)...); });
}
template<AnyMessage Message>
void AddEvent(Event<> &event)
{
    Add<Message>([&event](const Message &) { event(); });
}

/// Runs the row of a message. One that fails is logged, and the next message is none the worse for it.
/// False for that one, and for a message that should have a row and has none.
bool Run(MessageType type, const Json &message);
/// After each row, also after one that has failed.
inline Event<> OnEnd;

/// The end of the game: no row is left.
void Clear();
} // namespace MessageHandlers
