#include "session/Requests.h"

#include <algorithm>
#include <deque>

#include "base/Json.h"
#include "engine/Clock.h"
#include "messages/AccountMessages.h"
#include "messages/MessageType.h"
#include "session/RequestAnswers.h"
#include "ui/popups/Popups.h"

namespace
{
struct Request {
    MessageType Type;
    Json Message;
    double SentAt;
    const RequestAnswers::Rule *Answer; ///< null when the server says nothing to it, not even no
    bool IsWaitedFor = false;
    bool IsBeforeQuestion = false;

    double Age() const { return Clock::Now() - SentAt; }
    bool HasAnswer() const { return Answer && !Answer->Types.empty(); }
};

std::deque<Request> requests; // the oldest first
std::optional<Request> answered;
std::vector<Request> refused;
/// How long the last answer took.
double roundTrip = 0;

/// It may take longer than the last one.
double LongestRefusal()
{
    return 2 * roundTrip + 1;
}

/// Those that get no answer end with the next one to others, or when the server has surely read them.
void ForgetPassed()
{
    while (!requests.empty() && !requests.front().HasAnswer() && requests.front().Age() > LongestRefusal())
        requests.pop_front();
}

/// The server cannot have read it before it has answered those that came earlier.
bool IsUnread(const Request &request)
{
    if (request.HasAnswer() || request.Age() <= roundTrip)
        return true;
    const auto earlier = std::ranges::find_if(
        requests, [&](const Request &other) { return &other == &request || other.HasAnswer(); });
    return &*earlier != &request;
}

/// The oldest of its kind when it repeats none of them.
auto FindEnded(MessageType type, const Json &message)
{
    const auto find = [&](bool exactly) {
        return std::ranges::find_if(requests, [&](const Request &request) {
            const auto *answer = request.Answer;
            return answer && RequestAnswers::Answers(type, message, *answer) &&
                   ((!exactly && !answer->IsExact) ||
                    RequestAnswers::Repeats(message, *answer, request.Message));
        });
    };
    const auto same = find(true);
    return same == requests.end() ? find(false) : same;
}

auto FindRefused(MessageType type, const Json &message)
{
    const auto fits = [&](const Request &request) {
        return request.Answer && RequestAnswers::Refuses(type, message, request.Type);
    };
    const auto unread =
        std::ranges::find_if(requests, [&](auto &request) { return fits(request) && IsUnread(request); });
    return unread != requests.end() ? unread : std::ranges::find_if(requests, fits);
}

void End(std::deque<Request>::iterator last, bool isRefused)
{
    if (!isRefused) // an error may have been meant for a newer one
        roundTrip = last->Age();
    const bool wereWaitedFor = Requests::AreWaitedFor();
    for (auto request = requests.begin(); request != last; ++request)
        if (request->HasAnswer())
            refused.push_back(std::move(*request));
    if (isRefused)
        refused.push_back(std::move(*last));
    else
        answered = std::move(*last);
    requests.erase(requests.begin(), last + 1);
    if (wereWaitedFor && !Requests::AreWaitedFor())
        Popups::HideLoading();
}
} // namespace

bool Requests::AreAbout(int itemId)
{
    const auto names = [itemId](const auto &member) {
        return std::string_view(member.key()).ends_with("ItemId") && member.value() == itemId;
    };
    return std::ranges::any_of(requests, [&](const Request &request) {
        return request.HasAnswer() && std::ranges::any_of(request.Message.as_object(), names);
    });
}

void Requests::Add(MessageType type, std::string_view text)
{
    if (type == MessageType::SessionTicketMessage)
        return Clear(); // whatever was asked before
    ForgetPassed();
    auto message = ParseJson(text);
    const auto *answer = RequestAnswers::Find(type, message);
    requests.push_back({type, std::move(message), Clock::Now(), answer});
}

bool Requests::WaitFor(MessageType type, const std::function<bool(const Json &)> &fits)
{
    const auto newest = std::ranges::find_if(requests.rbegin(), requests.rend(), [&](const Request &request) {
        return request.Type == type && request.HasAnswer() && fits(request.Message);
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
    ForgetPassed();
    if (const auto ended = FindEnded(type, message); ended != requests.end())
        End(ended, false);
    else if (const auto ended = FindRefused(type, message); ended != requests.end())
        End(ended, true);
}

void Requests::Finish()
{
    answered.reset();
    for (const auto &request : std::exchange(refused, {}))
        OnRefused(request.Type, request.Message);
}

void Requests::OnQuestion()
{
    while (!requests.empty() && requests.front().IsBeforeQuestion) {
        if (requests.front().HasAnswer())
            refused.push_back(std::move(requests.front()));
        requests.pop_front();
    }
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
        return request.Type == type && IsUnread(request) && fits(request.Message);
    }));
}

std::optional<double> Requests::AskedAt()
{
    return answered ? std::optional(answered->SentAt) : std::nullopt;
}

const Json *Requests::FindAnswered(MessageType type)
{
    return answered && answered->Type == type ? &answered->Message : nullptr;
}
