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
/// About his victories, since that is always answered, and changes nothing here.
using OurQuestion = RequestPvmStatsMessage;

namespace
{
/// No line that lasts is slower. A server that never answers the question is known after the first time.
constexpr double SecondsUntilRead = 16, SecondsUntilReadInSilence = 3;

struct Sent {
    MessageType Type;
    Json Message;
    const RequestAnswers::Rule *Rule;
    double At;
    bool IsWaitedFor = false;
    bool IsAnswered = false; ///< or passed over, as far as can be told

    /// What looked like its answer may have been news.
    bool MayMoveThings() const { return !IsAnswered || Rule->Told == Told::Unasked; }
};

/// The oldest first. Also some that are read, whose answers the server may still owe.
std::list<Sent> requests;
std::optional<Sent> answered;
std::vector<Sent> refused;
bool isSilent = false; ///< the server leaves the question unanswered
Routines patience;

auto Asks(MessageType type, const Requests::Condition &fits = {})
{
    return [=](const Sent &sent) {
        return sent.Type == type && !sent.IsAnswered && (!fits || fits(sent.Message));
    };
}

/// The oldest that the message repeats, or else the oldest of its kind.
auto FindAskedFor(MessageType type, const Json &message)
{
    const auto find = [&](bool isAnswered, bool exactly) {
        return std::ranges::find_if(requests, [&](const Sent &sent) {
            const auto *rule = sent.Rule;
            return sent.IsAnswered == isAnswered && rule->IsAnswer(type, message) &&
                   (exactly ? rule->Repeats(message, sent.Message) : rule->Told != Told::Unasked);
        });
    };
    for (const bool isAnswered : {false, true})
        if (const auto found = find(isAnswered, true); found != requests.end())
            return found;
    return find(false, false);
}

/// The server has read them, and passed over whatever it has not answered. Or it takes its time for one: its
/// answer is still known as such if it is never news.
void EndUntil(std::list<Sent>::iterator next)
{
    for (auto sent = requests.begin(); sent != next;) {
        const bool hasAnswer = !sent->Rule->Answers.empty();
        if (hasAnswer && !sent->IsAnswered)
            refused.push_back(*sent);
        sent->IsAnswered = true;
        sent = hasAnswer && sent->Rule->Told != Told::Unasked ? std::next(sent) : requests.erase(sent);
    }
}

void End(std::list<Sent>::iterator sent, const Json &answer)
{
    sent->IsAnswered = true;
    answered = *sent;
    if (sent->Rule->MayBeNews(answer) && !NetworkClient::IsSigningIn)
        Requests::AskWhatIsRead();
    else
        EndUntil(requests.erase(sent));
}

/// It does not say what it refuses. Who signs in asks one thing at a time, and not yet the question.
void TakeError()
{
    if (NetworkClient::IsSigningIn)
        return EndUntil(requests.end());
    const auto oldest = std::ranges::find_if(
        requests, [](const Sent &sent) { return !sent.IsAnswered && sent.Rule->Told != Told::Nobody; });
    Requests::IsQuestionRefused =
        oldest != requests.end() && oldest->Type == OurQuestion::Type && !oldest->IsWaitedFor;
    Requests::AskWhatIsRead();
}

/// Nor does any answer to them come so late.
Routine<> CountAsRead(double until)
{
    co_await Clock::Seconds(isSilent ? SecondsUntilReadInSilence : SecondsUntilRead);
    const auto next = std::ranges::find_if(requests, [until](const Sent &sent) { return sent.At > until; });
    isSilent |= std::any_of(requests.begin(), next, Asks(OurQuestion::Type));
    EndUntil(next);
    requests.erase(requests.begin(), next);
    Requests::Finish();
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

void Requests::TellApart(MessageType type, const Json &message)
{
    const auto *rule = RequestAnswers::Find(type, message);
    if (rule && type != OurQuestion::Type && std::ranges::any_of(requests, [rule](const Sent &sent) {
            const auto &answers = sent.Rule->Answers;
            return !sent.IsAnswered && std::ranges::find_first_of(answers, rule->Answers) != answers.end();
        }))
        AskWhatIsRead();
}

void Requests::Add(MessageType type, const Json &message)
{
    if (type == MessageType::SessionTicketMessage)
        return Clear(); // whatever was asked before
    const auto *rule = RequestAnswers::Find(type, message);
    if (!rule)
        return;
    requests.push_back({type, message, rule, Clock::Now()});
    if (type == OurQuestion::Type)
        patience.Start(CountAsRead(Clock::Now()));
    else if (rule->Answers.empty())
        AskWhatIsRead();
}

void Requests::AskWhatIsRead()
{
    if (!requests.empty() && !Asks(OurQuestion::Type)(requests.back()) && !NetworkClient::IsSigningIn)
        NetworkClient::SendData(OurQuestion());
}

int Requests::Count(MessageType type, const Condition &fits)
{
    return int(std::ranges::count_if(requests, Asks(type, fits)));
}

bool Requests::AreAbout(int itemId)
{
    return std::ranges::any_of(
        requests, [itemId](const Sent &sent) { return sent.MayMoveThings() && Names(sent.Message, itemId); });
}

bool Requests::MoveGear()
{
    return std::ranges::any_of(requests,
                               [](const Sent &sent) { return sent.MayMoveThings() && sent.Rule->MovesGear; });
}

bool Requests::WaitFor(MessageType type, const Condition &fits)
{
    const auto newest = std::find_if(requests.rbegin(), requests.rend(), Asks(type, fits));
    if (newest == requests.rend())
        return false;
    newest->IsWaitedFor = true;
    Popups::ShowLoading();
    return true;
}

bool Requests::AreWaitedFor()
{
    return std::ranges::any_of(requests,
                               [](const Sent &sent) { return sent.IsWaitedFor && !sent.IsAnswered; });
}

void Requests::Take(MessageType type, const Json &message)
{
    IsQuestionRefused = false;
    isSilent &= type != MessageType::PvmStatsMessage;
    const bool wereWaitedFor = AreWaitedFor();
    if (const auto sent = FindAskedFor(type, message); sent != requests.end())
        End(sent, message);
    else if (type == MessageType::ErrorMessage)
        TakeError();
    if (wereWaitedFor && !AreWaitedFor())
        Popups::HideLoading();
}

void Requests::Finish()
{
    answered.reset();
    for (const auto &sent : std::exchange(refused, {}))
        OnRefused(sent.Type, sent.Message);
}

void Requests::Clear()
{
    requests.clear();
    refused.clear();
    answered.reset();
    isSilent = false;
    patience.StopAll();
}

std::optional<double> Requests::AskedAt()
{
    return answered ? std::optional(answered->At) : std::nullopt;
}

const Json *Requests::FindAnswered(MessageType type)
{
    return answered && answered->Type == type ? &answered->Message : nullptr;
}
