#pragma once

#include <algorithm>
#include <functional>
#include <optional>
#include <vector>

#include "base/Event.h"
#include "engine/Routine.h"
#include "messages/NetworkMessage.h"

/// What the game server has been asked. Each request that `RequestAnswers` knows stands here by itself until
/// it is answered, or the server has surely read it.
///
/// The server reads them in their order. But its answers do not say to which request they belong, its errors
/// not even what they refuse, and some answers look like news that it tells by itself. Nobody has to guess,
/// for there is a question that it always answers (`RequestPvmStatsMessage`). Whatever arrives before that
/// answer cannot answer what was sent after the question. Once it is there, the server has read all that was
/// sent before the question, and refused or passed over what it has not answered. So the question is sent
/// - before each request whose answer may also be news,
/// - between two requests that have the same answer, for the first may be refused,
/// - after each request that gets no answer,
/// - after an error, which ends nothing by itself, and once after signing in.
///
/// A server that reads that answer from a database may answer later requests first. Then another question
/// takes its place (`RequestPetsInfoMessage`); and if that is no better, the first answer that fits has to
/// do.
///
/// Two clocks remain. So that no button stays dead, a question that gets no answer counts as answered after
/// 20 seconds, and after 3 where the server is known to leave it out. Where it is known to answer, it takes
/// 120 in which it says something else: a server that says nothing stands still, and has read nothing. And
/// what was passed over is remembered for 5 minutes. What the server has accepted is booked whenever it says
/// so.
///
/// What a request changes is booked in its answer's row, the function that `MessageRows` runs for that: then
/// both sides have done the same things in the same order.
namespace Requests
{
/// Those of a kind that are unanswered, the oldest first. What gets no answer is among them until it is read.
template<AnyMessage Message>
std::vector<Message> Unanswered();
/// How many of them fit: `Count<EquipItemMessage>([](auto &equip) { … })`. Whatever must not happen twice
/// asks this, or `WaitFor`.
template<AnyMessage Message>
int Count(const std::function<bool(const Message &)> &fits = {});
/// Covers the game until the newest of them is answered, or the loading popup has enough. False when there is
/// none: `if (WaitFor<UseBossKeyMessage>()) return;`
template<AnyMessage Message>
bool WaitFor(const std::function<bool(const Message &)> &fits = {});

// The server ends the link of whoever puts on or takes off what an earlier request has moved.

/// Whether any that is unanswered names the item.
bool AreAbout(int itemId);
/// Whether any may change what he wears without naming it.
bool MoveGear();

/// Sends the question unless it was sent last, for whoever cannot go on before something is read.
void AskWhatIsRead();
/// Returns when all news are booked that the server has told until now, for whoever has heard the newer of
/// two truths elsewhere.
Routine<> UntilUpToDate();
/// Read without the answer that it should get; a late one is still `Answered`. Raised after the row.
inline Event<MessageType, const Json &> OnRefused;

// In the row of an answer, and for whoever hears of it there

/// The request that it answers. Nothing when the server has sent it by itself.
template<AnyMessage Message>
std::optional<Message> Answered();
/// When that was sent.
std::optional<double> AskedAt();

// For the session

/// Sends both questions, after signing in: which of them is answered in its turn shows before anything is at
/// stake.
void TryQuestions();
/// Before one is sent: the question may have to go ahead of it.
void Prepare(MessageType type, const Json &message);
/// After it.
void Add(MessageType type, const Json &message);
/// The player waits for one behind the loading popup.
bool AreWaitedFor();
/// Before the row of a message.
void Take(MessageType type, const Json &message);
/// In the row of an error: perhaps it only refuses the question, for which the player has not asked.
inline bool IsErrorHidden = false;
/// After the row.
void Finish();
/// Nothing follows from them: the link has gone.
void Clear();

// For the templates, and where the kind is only known at run time

// These two throw std::logic_error for a kind without a row in `RequestAnswers`, or it would count as read.
std::vector<const Json *> FindUnanswered(MessageType type);
bool WaitFor(MessageType type, const std::function<bool(const Json &)> &fits);

const Json *FindAnswered(MessageType type);
} // namespace Requests

template<AnyMessage Message>
std::vector<Message> Requests::Unanswered()
{
    std::vector<Message> found;
    for (const auto *json : FindUnanswered(Message::Type))
        found.push_back(FromJson<Message>(*json));
    return found;
}

template<AnyMessage Message>
int Requests::Count(const std::function<bool(const Message &)> &fits)
{
    const auto found = Unanswered<Message>();
    return int(fits ? std::ranges::count_if(found, fits) : std::ssize(found));
}

template<AnyMessage Message>
bool Requests::WaitFor(const std::function<bool(const Message &)> &fits)
{
    return WaitFor(Message::Type, [&](const Json &json) { return !fits || fits(FromJson<Message>(json)); });
}

template<AnyMessage Message>
std::optional<Message> Requests::Answered()
{
    const auto *json = FindAnswered(Message::Type);
    return json ? std::optional(FromJson<Message>(*json)) : std::nullopt;
}
