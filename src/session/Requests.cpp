#include "session/Requests.h"

#include <list>

#include "base/Json.h"
#include "engine/Clock.h"
#include "engine/Patience.h"
#include "messages/AccountMessages.h"
#include "messages/CombatMessages.h"
#include "messages/MessageType.h"
#include "session/NetworkClient.h"
#include "session/RequestAnswers.h"
#include "session/ServerErrors.h"
#include "ui/popups/Popups.h"

using RequestAnswers::Told;
/// About his victories, since that is always answered, and changes nothing here.
using OurQuestion = RequestPvmStatsMessage;

namespace
{
/// No line that lasts is slower. A server that leaves the question unanswered is known after the first time.
constexpr double SecondsUntilRead = 20, SecondsUntilReadInSilence = 3;

struct Sent {
    MessageType Type;
    Json Message;
    const RequestAnswers::Rule *Rule;
    double At;
    std::shared_ptr<void> Waiting = Patience::OnRequest();
    bool IsWaitedFor = false;
};

std::list<Sent> requests; ///< the oldest first
std::vector<Sent> refused;
std::list<Sent> passedOver; ///< lately: a server that takes its time may still answer them
std::optional<Sent> answered;
std::optional<bool> isTelling; ///< whether the server answers the question; nothing until that is known
Routines patience;

void Ask()
{
    if (!NetworkClient::IsSigningIn) // he asks for one thing at a time, and is nobody yet
        NetworkClient::SendData(OurQuestion());
}

/// The oldest that the message answers. As long as the question is unanswered, what follows it is unread, and
/// the message may only be news.
auto Find(std::list<Sent> &list, MessageType type, const Json &message, bool exactly)
{
    bool isRead = true;
    return std::ranges::find_if(list, [&](const Sent &sent) {
        const auto &rule = *sent.Rule;
        isRead &= sent.Type != OurQuestion::Type || isTelling != true;
        return rule.IsAnswer(type, message) && (isRead || !rule.MayBeNews(message)) &&
               (exactly ? rule.Repeats(message, sent.Message) : rule.Told != Told::Unasked);
    });
}

/// The server has read them, and passed over whatever it has not answered.
void EndUntil(std::list<Sent>::iterator next)
{
    for (auto sent = requests.begin(); sent != next; sent = requests.erase(sent)) {
        if (sent->Type == OurQuestion::Type)
            isTelling = false;
        if (!sent->Rule->Answers.empty())
            refused.push_back(*sent);
    }
}

/// False when the server says it by itself.
bool TakeAnswer(MessageType type, const Json &message)
{
    for (const auto &[list, exactly] :
         {std::pair(&requests, true), std::pair(&passedOver, true), std::pair(&requests, false)})
        if (const auto sent = Find(*list, type, message, exactly); sent != list->end()) {
            answered = *sent;
            const auto next = list->erase(sent);
            if (list == &requests && !answered->Rule->MayBeNews(message))
                EndUntil(next);
            return true;
        }
    return false;
}

bool MayRefuseQuestion(const Json &error)
{
    const auto oldest =
        std::ranges::find_if(requests, [](const Sent &sent) { return sent.Rule->Told != Told::Nobody; });
    return isTelling != true && oldest != requests.end() && oldest->Type == OurQuestion::Type &&
           !oldest->IsWaitedFor && ServerErrors::IsVague(error);
}

/// It does not say what it refuses. When the player is told, he waits no longer.
void TakeError(const Json &error)
{
    Requests::IsErrorHidden = MayRefuseQuestion(error);
    for (auto &sent : requests)
        sent.IsWaitedFor &= Requests::IsErrorHidden;
    if (NetworkClient::IsSigningIn)
        EndUntil(requests.end());
    else if (!requests.empty())
        Requests::AskWhatIsRead();
}

/// The one clock, for a server that leaves the question unanswered.
Routine<> CountAsRead(double until)
{
    co_await Clock::Seconds(isTelling == false ? SecondsUntilReadInSilence : SecondsUntilRead);
    EndUntil(std::ranges::find_if(requests, [until](const Sent &sent) { return sent.At > until; }));
    Requests::Finish();
    passedOver.remove_if([until](const Sent &sent) { return sent.At <= until; });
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

void Requests::Prepare(MessageType type, const Json &message)
{
    const auto *rule = RequestAnswers::Find(type, message);
    if (!rule || type == OurQuestion::Type)
        return;
    if (rule->Told == Told::Unasked && isTelling != false)
        Ask(); // also when it was the last: since then the server may have told something
    else if (std::ranges::any_of(requests, [rule](const Sent &sent) {
                 const auto &answers = sent.Rule->Answers;
                 return std::ranges::find_first_of(answers, rule->Answers) != answers.end();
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
    if (requests.empty() || requests.back().Type != OurQuestion::Type)
        Ask();
}

std::vector<const Json *> Requests::FindUnanswered(MessageType type)
{
    std::vector<const Json *> found;
    for (const auto &sent : requests)
        if (sent.Type == type)
            found.push_back(&sent.Message);
    return found;
}

bool Requests::AreAbout(int itemId)
{
    return std::ranges::any_of(requests, [itemId](const Sent &sent) { return Names(sent.Message, itemId); });
}

bool Requests::MoveGear()
{
    return std::ranges::any_of(requests, [](const Sent &sent) { return sent.Rule->MovesGear; });
}

bool Requests::WaitFor(MessageType type, const std::function<bool(const Json &)> &fits)
{
    const auto newest = std::find_if(requests.rbegin(), requests.rend(), [&](const Sent &sent) {
        return sent.Type == type && fits(sent.Message);
    });
    if (newest == requests.rend())
        return false;
    newest->IsWaitedFor = true;
    Popups::ShowLoading();
    return true;
}

bool Requests::AreWaitedFor()
{
    return std::ranges::any_of(requests, &Sent::IsWaitedFor);
}

void Requests::Take(MessageType type, const Json &message)
{
    IsErrorHidden = false;
    if (type == MessageType::PvmStatsMessage)
        isTelling = true;
    const bool wereWaitedFor = AreWaitedFor();
    if (!TakeAnswer(type, message) && type == MessageType::ErrorMessage)
        TakeError(message);
    if (wereWaitedFor && !AreWaitedFor())
        Popups::HideLoading();
}

void Requests::Finish()
{
    answered.reset();
    for (const auto &sent : std::exchange(refused, {})) {
        if (sent.Rule->Told != Told::Unasked)
            passedOver.emplace_back(sent).Waiting.reset();
        if (sent.IsWaitedFor) // and no error has come since
            Popups::ShowLocalizedToast("game_title", "request_couldnt_be_processed_try_again");
        OnRefused(sent.Type, sent.Message);
    }
}

void Requests::Clear()
{
    requests.clear();
    refused.clear();
    passedOver.clear();
    answered.reset();
    isTelling.reset();
    patience.StopAll();
}

const Json *Requests::FindAnswered(MessageType type)
{
    return answered && answered->Type == type ? &answered->Message : nullptr;
}

std::optional<double> Requests::AskedAt()
{
    return answered ? std::optional(answered->At) : std::nullopt;
}
