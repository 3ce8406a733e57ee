#include "session/Requests.h"

#include <algorithm>
#include <list>

#include "base/Json.h"
#include "engine/Clock.h"
#include "messages/AccountMessages.h"
#include "messages/MessageType.h"
#include "session/RequestAnswers.h"
#include "ui/popups/Popups.h"

using RequestAnswers::Told;

namespace
{
struct Request {
    MessageType Type;
    Json Message;
    double SentAt;
    const RequestAnswers::Rule *Rule; ///< null when the server says nothing to it, not even no
    bool IsWaitedFor = false;
    bool IsBeforeQuestion = false;
    /// Taken for refused, which may be wrong: its answer still counts.
    bool IsGivenUp = false;

    double Age() const { return Clock::Now() - SentAt; }
    bool HasAnswer() const { return Rule && !Rule->Answers.empty(); }
    bool IsExpected() const { return HasAnswer() && !IsGivenUp; }
};

std::list<Request> requests; // the oldest first
std::optional<Request> answered;
std::vector<Request> refused;
/// How long the last answer took.
double roundTrip = 0;

/// The server has still to answer it, or to read it. It cannot have read it before it has answered those that
/// came earlier.
bool IsOpen(const Request &request)
{
    if (request.HasAnswer() || request.Age() <= roundTrip)
        return !request.IsGivenUp;
    const auto earlier = std::ranges::find_if(
        requests, [&](const Request &other) { return &other == &request || other.IsExpected(); });
    return &*earlier != &request;
}

/// The oldest that the message repeats, or else the oldest of its kind.
auto FindAskedFor(MessageType type, const Json &message)
{
    for (const bool exactly : {true, false})
        for (const bool isGivenUp : {false, true}) {
            const auto found = std::ranges::find_if(requests, [&](const Request &request) {
                const auto *rule = request.Rule;
                return rule && request.IsGivenUp == isGivenUp && rule->IsAnswer(type, message) &&
                       (exactly ? rule->Repeats(message, request.Message) : rule->Told != Told::Unasked);
            });
            if (found != requests.end())
                return found;
        }
    return requests.end();
}

/// The server has read them.
void EndUntil(std::list<Request>::iterator next)
{
    std::ranges::copy_if(requests.begin(), next, std::back_inserter(refused), &Request::IsExpected);
    requests.erase(requests.begin(), next);
}

void End(std::list<Request>::iterator request)
{
    const bool wereWaitedFor = Requests::AreWaitedFor();
    // Or it may be news that has crossed with the request.
    const bool mayBeNews = request->Rule->Told == Told::Unasked && request->Rule->Repeated.empty();
    roundTrip = mayBeNews ? std::max(roundTrip, request->Age()) : request->Age();
    answered = std::move(*request);
    request = requests.erase(request);
    if (!mayBeNews)
        EndUntil(request);
    if (wereWaitedFor && !Requests::AreWaitedFor())
        Popups::HideLoading();
}

/// The server has read none behind the first that it has still to answer. Those before it may have been
/// accepted without a word, or be on their way, if the line has become slower.
void Refuse(const Json &error)
{
    std::vector<std::list<Request>::iterator> meant;
    bool isCertain = true;
    for (auto request = requests.begin(); request != requests.end(); ++request) {
        if (request->IsGivenUp || !request->Rule || !request->Rule->IsRefusal(error))
            continue;
        if (request->HasAnswer() || request->Age() <= 2 * roundTrip + 1)
            meant.push_back(request);
        else
            isCertain = false;
        if (request->HasAnswer())
            break;
    }
    if (meant.size() != 1)
        return;
    refused.push_back(*meant[0]);
    meant[0]->IsGivenUp = true;
    meant[0]->IsWaitedFor = false;
    if (isCertain && !RequestAnswers::MayBeUnasked(error))
        requests.erase(meant[0]);
}
} // namespace

bool Requests::AreAbout(int itemId)
{
    const auto names = [itemId](const auto &member) {
        return std::string_view(member.key()).ends_with("ItemId") && member.value() == itemId;
    };
    return std::ranges::any_of(requests, [&](const Request &request) {
        return request.IsExpected() && std::ranges::any_of(request.Message.as_object(), names);
    });
}

void Requests::Add(MessageType type, std::string_view text)
{
    if (type == MessageType::SessionTicketMessage)
        return Clear(); // whatever was asked before
    auto message = ParseJson(text);
    const auto *rule = RequestAnswers::Find(type, message);
    requests.push_back({type, std::move(message), Clock::Now(), rule});
}

bool Requests::WaitFor(MessageType type, const std::function<bool(const Json &)> &fits)
{
    const auto newest = std::ranges::find_if(requests.rbegin(), requests.rend(), [&](const Request &request) {
        return request.Type == type && request.IsExpected() && fits(request.Message);
    });
    if (newest == requests.rend())
        return false;
    newest->IsWaitedFor = true;
    Popups::ShowLoading();
    return true;
}

bool Requests::AreWaitedFor()
{
    return std::ranges::any_of(requests, &Request::IsWaitedFor);
}

void Requests::Take(MessageType type, const Json &message)
{
    answered.reset();
    if (const auto request = FindAskedFor(type, message); request != requests.end())
        End(request);
    else if (type == MessageType::ErrorMessage)
        Refuse(message);
}

void Requests::Finish()
{
    answered.reset();
    for (const auto &request : std::exchange(refused, {}))
        OnRefused(request.Type, request.Message);
}

void Requests::OnQuestion()
{
    EndUntil(std::ranges::find(requests, false, &Request::IsBeforeQuestion));
    for (auto &request : requests)
        request.IsBeforeQuestion = true;
    Finish();
}

void Requests::Clear()
{
    requests.clear();
    refused.clear();
    answered.reset();
    roundTrip = 0;
}

int Requests::Count(MessageType type, const std::function<bool(const Json &)> &fits)
{
    return int(std::ranges::count_if(requests, [&](const Request &request) {
        return request.Type == type && IsOpen(request) && fits(request.Message);
    }));
}

std::optional<double> Requests::AskedAt()
{
    return answered ? std::optional(answered->SentAt) : std::nullopt;
}

bool Requests::MayBeUnread(MessageType type)
{
    return std::ranges::count(requests, type, &Request::Type) > 0;
}

const Json *Requests::FindAnswered(MessageType type)
{
    return answered && answered->Type == type ? &answered->Message : nullptr;
}
