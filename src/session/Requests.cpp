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
/// The slowest line is quicker. A server that leaves the question unanswered has read it by then.
constexpr double SecondsUntilRead = 30;

struct Sent {
    MessageType Type;
    Json Message;
    const RequestAnswers::Rule *Rule;
    double At;
    bool IsWaitedFor = false;
    bool IsAnswered = false; ///< as far as can be told: if its answer is still to come, it counts

    bool HasAnswer() const { return !Rule->Answers.empty(); }
    void End()
    {
        IsAnswered = true;
        IsWaitedFor = false;
    }
};

std::list<Sent> unread; // the oldest first
std::optional<Sent> answered;
std::vector<Sent> refused;
Routines patience;

/// The oldest that the message repeats, or else the oldest of its kind.
auto FindAskedFor(MessageType type, const Json &message)
{
    const auto find = [&](bool isAnswered, bool exactly) {
        return std::ranges::find_if(unread, [&](const Sent &sent) {
            const auto *rule = sent.Rule;
            return sent.IsAnswered == isAnswered && rule->IsAnswer(type, message) &&
                   (exactly ? rule->Repeats(message, sent.Message) : rule->Told != Told::Unasked);
        });
    };
    for (const bool isAnswered : {false, true})
        if (const auto found = find(isAnswered, true); found != unread.end())
            return found;
    return find(false, false);
}

/// The server has read them, and passed over whatever it has not answered. Or it takes its time for one: what
/// it never says unasked still counts.
void EndUntil(std::list<Sent>::iterator next)
{
    for (auto sent = unread.begin(); sent != next;) {
        if (sent->HasAnswer() && !sent->IsAnswered)
            refused.push_back(*sent);
        sent->End();
        const bool mayCome = sent->HasAnswer() && sent->Rule->Told != Told::Unasked;
        sent = mayCome ? std::next(sent) : unread.erase(sent);
    }
}

void End(std::list<Sent>::iterator sent)
{
    sent->End();
    answered = *sent;
    if (sent->Rule->Told == Told::Unasked && !NetworkClient::IsSigningIn)
        Requests::AskWhatIsRead();
    else
        EndUntil(unread.erase(sent));
}

/// It does not say what it refuses. Who signs in asks one thing at a time, and not yet the question.
void TakeError()
{
    if (NetworkClient::IsSigningIn)
        return EndUntil(unread.end());
    const auto oldest = std::ranges::find_if(
        unread, [](const Sent &sent) { return !sent.IsAnswered && sent.Rule->Told != Told::Nobody; });
    if (oldest != unread.end() && oldest->Type == OurQuestion::Type)
        answered = *oldest;
    Requests::AskWhatIsRead();
}

Routine<> CountAsRead(double until)
{
    co_await Clock::Seconds(SecondsUntilRead);
    const auto next = std::ranges::find_if(unread, [until](const Sent &sent) { return sent.At > until; });
    EndUntil(next);
    unread.erase(unread.begin(), next);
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

void Requests::TellApart(MessageType type)
{
    if (type != OurQuestion::Type && Count(type, [](const Json &) { return true; }))
        AskWhatIsRead();
}

void Requests::Add(MessageType type, std::string_view text)
{
    if (type == MessageType::SessionTicketMessage)
        return Clear(); // whatever was asked before
    auto message = ParseJson(text);
    const auto *rule = RequestAnswers::Find(type, message);
    if (!rule)
        return;
    unread.push_back({type, std::move(message), rule, Clock::Now()});
    if (type == OurQuestion::Type)
        patience.Start(CountAsRead(Clock::Now()));
    else if (rule->Answers.empty())
        AskWhatIsRead();
}

void Requests::AskWhatIsRead()
{
    const bool isAsked =
        !unread.empty() && unread.back().Type == OurQuestion::Type && !unread.back().IsAnswered;
    if (!unread.empty() && !isAsked && !NetworkClient::IsSigningIn)
        NetworkClient::SendData(OurQuestion());
}

int Requests::Count(MessageType type, const Condition &fits)
{
    return int(std::ranges::count_if(unread, [&](const Sent &sent) {
        return sent.Type == type && !sent.IsAnswered && fits(sent.Message);
    }));
}

bool Requests::AreAbout(int itemId)
{
    return std::ranges::any_of(
        unread, [itemId](const Sent &sent) { return !sent.IsAnswered && Names(sent.Message, itemId); });
}

bool Requests::MoveGear()
{
    return std::ranges::any_of(unread,
                               [](const Sent &sent) { return !sent.IsAnswered && sent.Rule->MovesGear; });
}

bool Requests::WaitFor(MessageType type, const Condition &fits)
{
    const auto newest = std::find_if(unread.rbegin(), unread.rend(), [&](const Sent &sent) {
        return sent.Type == type && !sent.IsAnswered && fits(sent.Message);
    });
    if (newest == unread.rend())
        return false;
    newest->IsWaitedFor = true;
    Popups::ShowLoading();
    return true;
}

bool Requests::AreWaitedFor()
{
    return std::ranges::any_of(unread, &Sent::IsWaitedFor);
}

void Requests::Take(MessageType type, const Json &message)
{
    answered.reset();
    const bool wereWaitedFor = AreWaitedFor();
    if (const auto sent = FindAskedFor(type, message); sent != unread.end())
        End(sent);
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
    unread.clear();
    refused.clear();
    answered.reset();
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
