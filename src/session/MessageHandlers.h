#pragma once

#include <functional>
#include <optional>

#include "base/Event.h"
#include "messages/NetworkMessage.h"

/// The handlers for messages from the game server, one per message type. They are registered in the
/// `…Handlers.cpp` files, next to the state that they change.
namespace MessageHandlers
{
/// Adds a handler that gets the message as JSON. Throws std::logic_error if the type already has a handler.
void Add(MessageType type, std::function<void(const Json &message)> handler);

/// Adds a handler that gets the parsed message: `Add<EndCombatMessage>([](const auto &message) { … })`
template<AnyMessage Message, class Handler>
void Add(Handler handler)
{
    Add(Message::Type, [handler](const Json &json) { handler(FromJson<Message>(json)); });
}

/// Adds a handler for a response that the player waits for. Hides the loading popup before the message is
/// parsed, so that it disappears even if parsing fails.
void AddResponseHandler(MessageType type, std::function<void(const Json &message)> handler);
template<AnyMessage Message, class Handler>
void AddResponseHandler(Handler handler)
{
    AddResponseHandler(Message::Type, [handler](const Json &json) { handler(FromJson<Message>(json)); });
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

/// Adds a handler that only raises an event: with the whole message, with some of its members, or without
/// arguments.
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

/// Runs the handler for a message and logs its exceptions. Returns false if the handler threw an exception or
/// is missing.
bool Run(MessageType type, const Json &message);
/// Raised after each handler, even if it threw an exception.
inline Event<> OnHandlerFinished;

/// Removes all handlers when the game ends.
void Clear();
} // namespace MessageHandlers
