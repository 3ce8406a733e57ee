#pragma once

#include <algorithm>
#include <functional>
#include <optional>
#include <vector>

#include "base/Event.h"
#include "messages/NetworkMessage.h"

/// Tracks requests that the game server has not answered yet. Only requests listed in `ExpectedResponses` are
/// tracked: they change items, gold or equipment, or must not be sent twice.
///
/// The server handles requests in order. But a response does not name its request, and an error message does
/// not name the rejected request. So the client sometimes sends a sync request, `RequestPetsInfoMessage`,
/// which the server always answers. The response shows that the server has handled all earlier requests:
/// those that are still unanswered have been rejected or ignored. The client sends a sync request
/// - after a request without a response, such as eating or looting,
/// - between two requests that have the same response,
/// - after an error message, if there are unanswered requests,
/// - before a request to start a task, to recognise tasks that start automatically after a quest.
///
/// The handler of the response applies the request's changes, so that client and server make all changes in
/// the same order.
namespace Requests
{
/// Returns the number of matching requests that the server has not handled yet:
/// `CountUnanswered<EquipItemMessage>([](auto &equip) { … })`.
template<AnyMessage Message>
int CountUnanswered(const std::function<bool(const Message &)> &matches = {});
/// Shows the loading popup until the newest matching request has been answered. Returns false if there is
/// none: `if (ShowLoadingIfUnanswered<UseBossKeyMessage>()) return;`
template<AnyMessage Message>
bool ShowLoadingIfUnanswered(const std::function<bool(const Message &)> &matches = {});

// Check these functions before equipping or unequipping an item. If an earlier request has already moved the
// item, the server disconnects the client.

/// Returns whether an unanswered request contains the item's id.
bool HasRequestForItem(int itemId);
/// Returns whether an unanswered request may change the player's equipment although it contains no item ids,
/// for example because it equips a loadout.
bool MayChangeEquipment();

/// Sends a sync request if necessary. The response shows that the server has handled all earlier requests.
void RequestSync();
/// Raised when it is certain that the server has rejected or ignored a request.
inline Event<MessageType, const Json &> OnRejected;

// The following functions are for the handlers of responses.

/// Returns the request that the current message answers, or `std::nullopt` if the server has sent the message
/// without a request.
template<AnyMessage Message>
std::optional<Message> GetAnsweredRequest();
/// Returns when the client sent the request that the current message answers, in seconds on the frame clock.
/// Returns `std::nullopt` if the server has sent the message without a request.
std::optional<double> GetAnsweredRequestTime();

// The following functions are called by NetworkClient and MessageHandlers.

void BeforeSending(MessageType type);
void AfterSending(MessageType type, const Json &message);
void BeforeHandler(MessageType type, const Json &message);
void AfterHandler();
void Clear();
/// Returns whether the loading popup is shown for an unanswered request.
bool IsPlayerWaiting();

// The following functions are used by the templates, and where the message type is known only at run time.

/// Throws std::logic_error if requests of this type are not tracked, because `ExpectedResponses` does not
/// list them.
std::vector<const Json *> FindUnanswered(MessageType type);
bool ShowLoadingIfUnanswered(MessageType type, const std::function<bool(const Json &)> &matches);
const Json *FindAnswered(MessageType type);
} // namespace Requests

template<AnyMessage Message>
int Requests::CountUnanswered(const std::function<bool(const Message &)> &matches)
{
    return int(std::ranges::count_if(FindUnanswered(Message::Type), [&](const Json *request) {
        return !matches || matches(FromJson<Message>(*request));
    }));
}

template<AnyMessage Message>
bool Requests::ShowLoadingIfUnanswered(const std::function<bool(const Message &)> &matches)
{
    return CountUnanswered(matches) > 0 && ShowLoadingIfUnanswered(Message::Type, [&](const Json &json) {
               return !matches || matches(FromJson<Message>(json));
           });
}

template<AnyMessage Message>
std::optional<Message> Requests::GetAnsweredRequest()
{
    const auto *json = FindAnswered(Message::Type);
    return json ? std::optional(FromJson<Message>(*json)) : std::nullopt;
}
