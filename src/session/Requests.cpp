#include "session/Requests.h"

#include <array>
#include <list>
#include <stdexcept>

#include "base/Enum.h"
#include "base/Json.h"
#include "engine/Clock.h"
#include "engine/Patience.h"
#include "messages/AccountMessages.h"
#include "messages/CombatMessages.h"
#include "messages/MessageType.h"
#include "messages/TaskMessages.h"
#include "session/NetworkClient.h"
#include "session/RequestAnswers.h"
#include "session/ServerErrors.h"
#include "ui/popups/Popups.h"

namespace
{
constexpr double SecondsUntilForgotten = 300;

/// One that every server answers, and whose answer tells here only what is known already.
struct OurQuestion {
    MessageType Request, Answer;
    void (*Ask)();
    std::optional<bool> IsAnswered = {}; ///< nothing until that is known
};
constexpr std::array allQuestions{
    OurQuestion{RequestPvmStatsMessage::Type, PvmStatsMessage::Type,
                [] { NetworkClient::SendData(RequestPvmStatsMessage()); }},
    OurQuestion{RequestPetsInfoMessage::Type, ReceivePetsInfoMessage::Type,
                [] { NetworkClient::SendData(RequestPetsInfoMessage()); }},
};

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
double heardAt = 0; ///< when the server has last said anything
Routines patience;
std::vector<Await<>::Done> untilHeard; ///< go on after the next row

auto questions = allQuestions;
auto *question = questions.begin(); ///< the one that we ask
bool isAnyOvertaken = false;        ///< also the last

void Ask()
{
    if (!NetworkClient::IsSigningIn) // he asks for one thing at a time, and is nobody yet
        question->Ask();
}

OurQuestion *FindQuestion(MessageType OurQuestion::*member, MessageType type)
{
    const auto found = std::ranges::find(questions, type, member);
    return found == questions.end() ? nullptr : &*found;
}

/// Something later was answered first. The server leaves the question out, or reads the answer from a
/// database and meanwhile goes on. Perhaps it has the answer to the next one at hand.
void PassOverQuestion()
{
    if (question != &questions.back()) {
        ++question;
        return;
    }
    isAnyOvertaken |= question->IsAnswered == true;
    question->IsAnswered = false;
}

/// The oldest that the message answers. As long as the question is unanswered, what follows it is unread, and
/// the message may only be news.
auto Find(std::list<Sent> &list, MessageType type, const Json &message, bool exactly)
{
    bool isRead = true;
    return std::ranges::find_if(list, [&](const Sent &sent) {
        const auto &rule = *sent.Rule;
        isRead &= sent.Type != question->Request || question->IsAnswered != true || isAnyOvertaken;
        return rule.IsAnswer(type, message) && (isRead || !rule.MayBeNews(message)) &&
               (exactly ? rule.Repeats(message, sent.Message) : !rule.Is(RequestAnswers::Unasked));
    });
}

/// The server has read them, and passed over whatever it has not answered.
void EndUntil(std::list<Sent>::iterator next)
{
    for (auto sent = requests.begin(); sent != next; sent = requests.erase(sent)) {
        if (sent->Type == question->Request)
            PassOverQuestion();
        if (!sent->Rule->Answers.empty())
            refused.push_back(*sent);
    }
}

/// False when the server says it by itself.
bool TakeAnswer(MessageType type, const Json &message)
{
    std::pair<std::list<Sent> *, bool> places[] = {
        {&requests, true}, {&passedOver, true}, {&requests, false}};
    if (FindQuestion(&OurQuestion::Answer, type)) // or a late one would tell that newer requests are read
        std::swap(places[0], places[1]);
    for (const auto &[list, exactly] : places)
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
    const auto oldest = std::ranges::find_if(
        requests, [](const Sent &sent) { return !sent.Rule->Is(RequestAnswers::NeverRefused); });
    const auto *asked =
        oldest == requests.end() ? nullptr : FindQuestion(&OurQuestion::Request, oldest->Type);
    return asked && asked->IsAnswered != true && !oldest->IsWaitedFor && ServerErrors::IsVague(error);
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

double SecondsUntilRead()
{
    return !question->IsAnswered ? 20 : *question->IsAnswered ? 120 : 3;
}

Routine<> CountAsRead(double until)
{
    for (double since = until;; since = Clock::Now()) {
        while (Clock::Now() < since + SecondsUntilRead())
            co_await Clock::Seconds(since + SecondsUntilRead() - Clock::Now());
        if (question->IsAnswered != true || heardAt > since)
            break; // or else it stands still, and has read nothing
    }
    if (heardAt <= until) // nobody can say that it did not work
        for (auto &sent : requests)
            sent.IsWaitedFor &= sent.At > until;
    EndUntil(std::ranges::find_if(requests, [until](const Sent &sent) { return sent.At > until; }));
    Requests::Finish();
}

/// Without one, whoever asks would take the request for read.
void ExpectRow(MessageType type)
{
    if (!RequestAnswers::Know(type))
        throw std::logic_error(EnumName(type) + " has no row in RequestAnswers");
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
    if (!rule || type == question->Request)
        return;
    if (rule->Is(RequestAnswers::Unasked) && question->IsAnswered != false)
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
    if (type == question->Request)
        patience.Start(CountAsRead(Clock::Now()));
    else if (rule->Answers.empty())
        AskWhatIsRead();
}

void Requests::AskWhatIsRead()
{
    if (requests.empty() || requests.back().Type != question->Request)
        Ask();
}

Routine<> Requests::UntilUpToDate()
{
    Ask(); // also behind another: that may be answered already
    while (!FindUnanswered(question->Request).empty())
        co_await Await<>([](auto done) { untilHeard.push_back(std::move(done)); });
}

void Requests::TryQuestions()
{
    for (const auto &each : questions)
        each.Ask();
}

std::vector<const Json *> Requests::FindUnanswered(MessageType type)
{
    ExpectRow(type);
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
    return std::ranges::any_of(requests,
                               [](const Sent &sent) { return sent.Rule->Is(RequestAnswers::MovesGear); });
}

bool Requests::WaitFor(MessageType type, const std::function<bool(const Json &)> &fits)
{
    ExpectRow(type);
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
    heardAt = Clock::Now();
    passedOver.remove_if([](const Sent &sent) { return sent.At < heardAt - SecondsUntilForgotten; });
    const bool wereWaitedFor = AreWaitedFor();
    if (!TakeAnswer(type, message) && type == MessageType::ErrorMessage)
        TakeError(message);
    if (auto *told = FindQuestion(&OurQuestion::Answer, type))
        told->IsAnswered = true;
    if (wereWaitedFor && !AreWaitedFor())
        Popups::HideLoading();
}

void Requests::Finish()
{
    answered.reset();
    for (const auto &sent : std::exchange(refused, {})) {
        if (!sent.Rule->Is(RequestAnswers::Unasked))
            passedOver.emplace_back(sent).Waiting.reset();
        if (sent.IsWaitedFor) // and no error has come since
            Popups::ShowLocalizedToast("game_title", "request_couldnt_be_processed_try_again");
        OnRefused(sent.Type, sent.Message);
    }
    for (const auto &goOn : std::exchange(untilHeard, {}))
        goOn({});
}

void Requests::Clear()
{
    requests.clear();
    refused.clear();
    passedOver.clear();
    answered.reset();
    untilHeard.clear();
    questions = allQuestions;
    question = questions.begin();
    isAnyOvertaken = false;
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
