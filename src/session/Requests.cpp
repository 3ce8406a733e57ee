#include "session/Requests.h"

#include <algorithm>
#include <list>

#include "base/Json.h"
#include "engine/Clock.h"
#include "messages/AccountMessages.h"
#include "messages/CombatMessages.h"
#include "messages/MessageType.h"
#include "session/NetworkClient.h"
#include "session/RequestAnswers.h"
#include "ui/popups/Popups.h"

using RequestAnswers::Told;

namespace
{
struct Request {
    MessageType Type;
    Json Message;
    double SentAt;
    int Number;                       ///< in the order in which the server reads them
    const RequestAnswers::Rule *Rule; ///< null when the server says nothing to it, not even no
    bool IsWaitedFor = false;
    bool IsBeforeQuestion = false;
    /// Taken for refused or answered, which may be wrong: its answer still counts.
    bool IsGivenUp = false;

    double Age() const { return Clock::Now() - SentAt; }
    bool HasAnswer() const { return Rule && !Rule->Answers.empty(); }
    bool IsExpected() const { return HasAnswer() && !IsGivenUp; }
    void GiveUp()
    {
        IsGivenUp = true;
        IsWaitedFor = false;
    }
};

std::list<Request> requests; // the oldest first
std::optional<Request> answered;
std::vector<Request> refused;
/// How long the last answer took.
double roundTrip = 0;

/// In the row of an answer: the server has read it before that.
bool IsRead(const Request &request)
{
    return answered && !request.HasAnswer() && request.Number < answered->Number;
}

/// The server has still to answer it, or to read it. It cannot have read it before it has answered those that
/// came earlier.
bool IsOpen(const Request &request)
{
    if (request.IsGivenUp || IsRead(request))
        return false;
    if (request.HasAnswer() || request.Age() <= roundTrip)
        return true;
    const auto earlier = std::ranges::find_if(
        requests, [&](const Request &other) { return &other == &request || other.IsExpected(); });
    return &*earlier != &request;
}

/// The oldest that the message repeats, or else the oldest of its kind.
auto FindAskedFor(MessageType type, const Json &message)
{
    const auto find = [&](bool isGivenUp, bool exactly) {
        return std::ranges::find_if(requests, [&](const Request &request) {
            const auto *rule = request.Rule;
            return rule && request.IsGivenUp == isGivenUp && rule->IsAnswer(type, message) &&
                   (exactly ? rule->Repeats(message, request.Message) : rule->Told != Told::Unasked);
        });
    };
    for (const bool isGivenUp : {false, true})
        if (const auto found = find(isGivenUp, true); found != requests.end())
            return found;
    return find(false, false);
}

/// The server has read them, and passed over whatever it has not answered. Or it takes its time for one: what
/// it never says unasked still counts.
void EndUntil(std::list<Request>::iterator next)
{
    std::ranges::copy_if(requests.begin(), next, std::back_inserter(refused), &Request::IsExpected);
    for (auto request = requests.begin(); request != next;) {
        request->GiveUp();
        const bool mayCome = request->HasAnswer() && request->Rule->Told != Told::Unasked;
        request = mayCome ? std::next(request) : requests.erase(request);
    }
}

/// What the server also says by itself may have crossed with the request, unless it repeats what that was
/// about. Even then, if it comes before the answers to earlier ones, or sooner than the line allows.
bool MayBeNews(std::list<Request>::iterator request)
{
    return request->Rule->Told == Told::Unasked &&
           (request->Rule->Repeated.empty() || 2 * request->Age() + 0.5 < roundTrip ||
            std::ranges::any_of(requests.begin(), request, &Request::IsExpected));
}

void End(std::list<Request>::iterator request)
{
    const bool wereWaitedFor = Requests::AreWaitedFor();
    const bool mayBeNews = MayBeNews(request);
    roundTrip = mayBeNews ? std::max(roundTrip, request->Age()) : request->Age();
    request->GiveUp();
    answered = *request;
    if (mayBeNews)
        Requests::AskWhatIsRead();
    else
        EndUntil(requests.erase(request));
    if (wereWaitedFor && !Requests::AreWaitedFor())
        Popups::HideLoading();
}

/// The server has read none behind the first that it has still to answer. Those before it may have been
/// accepted without a word, or be on their way, if the line has become slower.
void Refuse(const Json &error)
{
    std::vector<std::list<Request>::iterator> meant;
    bool isCertain = !RequestAnswers::MayBeUnasked(error);
    const auto expected = std::ranges::find_if(requests, &Request::IsExpected);
    for (auto request = requests.begin(); request != requests.end(); ++request) {
        if (!request->IsGivenUp && request->Rule && request->Rule->IsRefusal(error)) {
            if (request == expected || request->Age() <= 2 * roundTrip + 1)
                meant.push_back(request);
            else
                isCertain = false;
        }
        if (request == expected)
            break;
    }
    if (meant.size() == 1) {
        refused.push_back(*meant[0]);
        meant[0]->GiveUp();
        if (isCertain)
            requests.erase(meant[0]);
    } else if (expected != requests.end()) {
        Requests::AskWhatIsRead();
    }
}

/// Also within what it offers for sale.
bool Names(const Json &message, int itemId)
{
    return message.is_object() && std::ranges::any_of(message.as_object(), [itemId](const auto &member) {
               return (std::string_view(member.key()).ends_with("ItemId") && member.value() == itemId) ||
                      Names(member.value(), itemId);
           });
}
} // namespace

bool Requests::AreAbout(int itemId)
{
    return std::ranges::any_of(requests, [itemId](const Request &request) {
        return request.IsExpected() && Names(request.Message, itemId);
    });
}

void Requests::Add(MessageType type, std::string_view text)
{
    if (type == MessageType::SessionTicketMessage)
        return Clear(); // whatever was asked before
    static int number = 0;
    auto message = ParseJson(text);
    const auto *rule = RequestAnswers::Find(type, message);
    requests.push_back({type, std::move(message), Clock::Now(), ++number, rule});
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

/// About his victories, since that is always answered, and changes nothing here.
void Requests::AskWhatIsRead()
{
    if (requests.empty() || requests.back().Type != RequestPvmStatsMessage::Type)
        NetworkClient::SendData(RequestPvmStatsMessage());
}

void Requests::GiveUpQuestions()
{
    for (auto &request : requests)
        if (request.IsWaitedFor && request.Rule->IsQuestion)
            request.GiveUp();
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
    const auto next = std::ranges::find(requests, false, &Request::IsBeforeQuestion);
    EndUntil(next);
    requests.erase(requests.begin(), next);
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

int Requests::CountUnread(MessageType type, const std::function<bool(const Json &)> &fits)
{
    return int(std::ranges::count_if(
        requests, [&](const Request &request) { return request.Type == type && fits(request.Message); }));
}

const Json *Requests::FindAnswered(MessageType type)
{
    return answered && answered->Type == type ? &answered->Message : nullptr;
}
