#pragma once

#include <algorithm>
#include <functional>
#include <optional>
#include <vector>

#include "base/Event.h"
#include "messages/NetworkMessage.h"

/// Requests that the game server has not answered yet. Only requests with a row in `ExpectedResponses` are
/// kept: they move items, gold or gear, or must not be sent twice.
///
/// The server reads requests in order and responds in order. But a response does not name its request, and an
/// error does not say what it refuses. So the client sometimes sends a sync request,
/// `RequestPetsInfoMessage`, to which the server always responds. The response shows that the server has read
/// all earlier requests: it has refused or ignored those that are still unanswered then. The client sends a
/// sync request
/// - after a request that gets no response, such as eating and looting,
/// - between two requests that have the same response,
/// - after an error, when requests are unanswered,
/// - before a task request, if a quest may lead the player to the same task: when the server starts the task
///   by itself, that message arrives before the response to the sync request.
///
/// What a request changes is applied by the handler of its response, so that client and server do the same
/// things in the same order.
namespace Requests
{
/// How many unanswered requests fit: `Count<EquipItemMessage>([](auto &equip) { … })`. A request that gets no
/// answer counts until the server has read it.
template<AnyMessage Message>
int Count(const std::function<bool(const Message &)> &fits = {});
/// Shows the loading popup until the newest of them is answered. False when there is none:
/// `if (WaitFor<UseBossKeyMessage>()) return;`
template<AnyMessage Message>
bool WaitFor(const std::function<bool(const Message &)> &fits = {});

// The server ends the link when a client equips or unequips an item that an earlier request has moved.

/// Whether an unanswered request names the item.
bool InvolveItem(int itemId);
/// Whether an unanswered request may change the player's gear without naming it.
bool MayChangeGear();

/// Sends a sync request, unless the last request was one.
void RequestSync();
/// The server has read the request, and refused or ignored it.
inline Event<MessageType, const Json &> OnRefused;

// In the row of an answer

/// The request that the message answers. Nothing when the server has sent the message unasked.
template<AnyMessage Message>
std::optional<Message> Answered();
/// When that request was sent.
std::optional<double> RequestSentAt();

// For the session

void Prepare(MessageType type);                   ///< before a request is sent
void Add(MessageType type, const Json &message);  ///< after it
void Take(MessageType type, const Json &message); ///< before the row of a message
void Finish();                                    ///< after it
void Clear();
/// Whether the player waits for a request behind the loading popup.
bool AreWaitedFor();

// For the templates, and where the kind is only known at run time

/// Throws std::logic_error for a kind without a row in `ExpectedResponses`: those are not kept.
std::vector<const Json *> FindUnanswered(MessageType type);
bool WaitFor(MessageType type, const std::function<bool(const Json &)> &fits);
const Json *FindAnswered(MessageType type);
} // namespace Requests

template<AnyMessage Message>
int Requests::Count(const std::function<bool(const Message &)> &fits)
{
    return int(std::ranges::count_if(FindUnanswered(Message::Type), [&](const Json *request) {
        return !fits || fits(FromJson<Message>(*request));
    }));
}

template<AnyMessage Message>
bool Requests::WaitFor(const std::function<bool(const Message &)> &fits)
{
    return Count(fits) > 0 &&
           WaitFor(Message::Type, [&](const Json &json) { return !fits || fits(FromJson<Message>(json)); });
}

template<AnyMessage Message>
std::optional<Message> Requests::Answered()
{
    const auto *json = FindAnswered(Message::Type);
    return json ? std::optional(FromJson<Message>(*json)) : std::nullopt;
}
