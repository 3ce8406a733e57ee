#include "session/Requests.h"

#include <list>
#include <stdexcept>

#include "base/Enum.h"
#include "base/Json.h"
#include "engine/Clock.h"
#include "engine/ResponseWait.h"
#include "messages/MessageType.h"
#include "messages/TaskMessages.h"
#include "session/ExpectedResponses.h"
#include "session/NetworkClient.h"
#include "ui/popups/Popups.h"

namespace
{
constexpr auto SyncRequestType = RequestPetsInfoMessage::Type;

struct SentRequest {
    MessageType Type;
    Json Message;
    const ExpectedResponses::Rule *Rule;
    double SentAt;
    std::shared_ptr<void> InputWait = ResponseWait::StartIfCausedByPlayer();
    bool HasLoadingPopup = false;
};

std::list<SentRequest> requests; ///< the oldest first
std::optional<SentRequest> answeredRequest;
/// Exists while the player waits for the response to a request that `ExpectedResponses` does not list. The
/// client does not know which message answers such a request, so any message from the server ends the wait.
std::shared_ptr<void> unlistedRequestWait;

/// Sends a request that the server always answers. The response shows that it has handled earlier requests.
void SendSyncRequest()
{
    if (!NetworkClient::IsSigningIn) // during a sign-in, the server accepts no other requests
        NetworkClient::SendData(RequestPetsInfoMessage());
}

/// Removes the requests before `next`, after the server has handled them. Those that still have no response
/// have been rejected or ignored.
void RemoveHandledRequests(std::list<SentRequest>::iterator next)
{
    std::list<SentRequest> handled;
    handled.splice(handled.end(), requests, requests.begin(), next);
    for (const auto &sent : handled) {
        if (sent.HasLoadingPopup) // the player has not been notified by an error message
            Popups::ShowLocalizedToast("game_title", "request_couldnt_be_processed_try_again");
        if (!sent.Rule->Responses.empty())
            Requests::OnRejected(sent.Type, sent.Message);
    }
}

/// Returns the oldest request that the message may answer.
std::list<SentRequest>::iterator FindRequest(MessageType type, const Json &message)
{
    bool mayBeHandled = true;
    return std::ranges::find_if(requests, [&](const SentRequest &sent) {
        // The server may not have handled requests after an unanswered sync request yet.
        mayBeHandled &= sent.Type != SyncRequestType;
        return (mayBeHandled || !sent.Rule->Is(ExpectedResponses::AlsoUnsolicited)) &&
               sent.Rule->IsResponse(type, message) && sent.Rule->RepeatsRequest(message, sent.Message);
    });
}

void HandleResponse(MessageType type, const Json &message)
{
    const auto sent = FindRequest(type, message);
    if (sent == requests.end())
        return;
    answeredRequest = *sent;
    const auto next = requests.erase(sent);
    if (!answeredRequest->Rule->Is(ExpectedResponses::AlsoUnsolicited))
        RemoveHandledRequests(next);
}

/// Handles an error message, which does not say which request has failed. Since the player has seen the
/// error, no request needs the loading popup any longer.
void HandleErrorMessage()
{
    for (auto &sent : requests)
        sent.HasLoadingPopup = false;
    if (NetworkClient::IsSigningIn)
        RemoveHandledRequests(requests.end());
    else if (!requests.empty())
        Requests::RequestSync();
}

/// Returns whether the message contains the item's id, also within nested objects such as market offers.
bool ContainsItem(const Json &message, int itemId)
{
    return message.is_object() && std::ranges::any_of(message.as_object(), [itemId](const auto &member) {
               return (std::string_view(member.key()).ends_with("ItemId") && member.value() == itemId) ||
                      ContainsItem(member.value(), itemId);
           });
}
} // namespace

void Requests::BeforeSending(MessageType type)
{
    const auto *rule = ExpectedResponses::Find(type);
    if (rule && type != SyncRequestType && std::ranges::any_of(requests, [rule](const SentRequest &sent) {
            const auto &responses = sent.Rule->Responses;
            return std::ranges::find_first_of(responses, rule->Responses) != responses.end();
        }))
        RequestSync();
}

void Requests::AfterSending(MessageType type, const Json &message)
{
    if (type == MessageType::SessionTicketMessage)
        return Clear();
    const auto *rule = ExpectedResponses::Find(type);
    if (!rule) {
        unlistedRequestWait = ResponseWait::StartIfCausedByPlayer();
        return;
    }
    requests.push_back({type, message, rule, Clock::Now()});
    if (rule->Responses.empty())
        SendSyncRequest();
}

void Requests::RequestSync()
{
    if (requests.empty() || requests.back().Type != SyncRequestType)
        SendSyncRequest();
}

std::vector<const Json *> Requests::FindUnanswered(MessageType type)
{
    if (!ExpectedResponses::Find(type))
        throw std::logic_error(EnumName(type) + " is missing in ExpectedResponses");
    std::vector<const Json *> found;
    for (const auto &sent : requests)
        if (sent.Type == type)
            found.push_back(&sent.Message);
    return found;
}

bool Requests::HasRequestForItem(int itemId)
{
    return std::ranges::any_of(
        requests, [itemId](const SentRequest &sent) { return ContainsItem(sent.Message, itemId); });
}

bool Requests::MayChangeEquipment()
{
    return std::ranges::any_of(
        requests, [](const SentRequest &sent) { return sent.Rule->Is(ExpectedResponses::AffectsEquipment); });
}

bool Requests::ShowLoadingIfUnanswered(MessageType type, const std::function<bool(const Json &)> &matches)
{
    const auto newest = std::find_if(requests.rbegin(), requests.rend(), [&](const SentRequest &sent) {
        return sent.Type == type && matches(sent.Message);
    });
    if (newest == requests.rend())
        return false;
    newest->HasLoadingPopup = true;
    Popups::ShowLoading();
    return true;
}

bool Requests::IsPlayerWaiting()
{
    return std::ranges::any_of(requests, &SentRequest::HasLoadingPopup);
}

void Requests::BeforeHandler(MessageType type, const Json &message)
{
    const bool wasPlayerWaiting = IsPlayerWaiting();
    HandleResponse(type, message);
    if (type == MessageType::ErrorMessage && !answeredRequest)
        HandleErrorMessage();
    if (wasPlayerWaiting && !IsPlayerWaiting())
        Popups::HideLoading();
}

void Requests::AfterHandler()
{
    answeredRequest.reset();
    unlistedRequestWait.reset();
}

void Requests::Clear()
{
    requests.clear();
    answeredRequest.reset();
    unlistedRequestWait.reset();
}

const Json *Requests::FindAnswered(MessageType type)
{
    return answeredRequest && answeredRequest->Type == type ? &answeredRequest->Message : nullptr;
}

std::optional<double> Requests::GetAnsweredRequestTime()
{
    return answeredRequest ? std::optional(answeredRequest->SentAt) : std::nullopt;
}
