#pragma once

#include <functional>
#include <optional>

#include "base/Event.h"
#include "messages/NetworkMessage.h"

/// What the game server has been asked. Each request that `RequestAnswers` knows stands here by itself, until
/// the server has surely read it.
///
/// The server carries them out in their order, but does not say which of them it answers or refuses. Nobody
/// has to guess, for there is a question that it always answers, in its turn (`RequestPvmStatsMessage`): by
/// then it has read all that was sent before, and has passed over whatever it has not answered. So
/// - an answer that nobody gets unasked ends the wait for all that was sent until then,
/// - one that may also be news ends it for the request that it repeats, and the question follows,
/// - an error ends nothing, and the question follows,
/// - what gets no answer is followed by the question at once,
/// - and the question stands between two that have the same answer.
///
/// What a request changes is booked in the row of its answer: then both sides have done the same things in
/// the same order.
namespace Requests
{
/// Read and not answered: refused or passed over. Raised after the row of the message that tells.
inline Event<MessageType, const Json &> OnRefused;

/// How many such requests are unanswered: `Count<EquipItemMessage>([](auto &equip) { … })`. What gets no
/// answer counts until it is read.
template<AnyMessage Message>
int Count(const std::function<bool(const Message &)> &fits = {});
// He may put on or take off nothing that an earlier request may still move: the server ends the link. So
// these two also count what seems to be answered by something that may be news, until it is read.

/// Whether any names the item.
bool AreAbout(int itemId);
/// Whether any may change what he wears without naming it.
bool MoveGear();

/// Covers the game until the newest such request is answered, or the loading popup has enough. False when
/// none is unanswered. For what may not be asked twice: `if (WaitFor<UseBossKeyMessage>()) return;`
template<AnyMessage Message>
bool WaitFor(const std::function<bool(const Message &)> &fits = {});
/// Sends the question, unless it is the last that was sent.
void AskWhatIsRead();

/// For the row of an answer, and whoever hears of it there: the request that it answers. Nothing when the
/// server has sent it by itself.
template<AnyMessage Message>
std::optional<Message> Answered();
/// When that was sent.
std::optional<double> AskedAt();

// For the session

/// Before one is sent. An earlier one may still be refused, and the answers of both be alike.
void TellApart(MessageType type, const Json &message);
/// After it.
void Add(MessageType type, const Json &message);
/// The player waits for one behind the loading popup.
bool AreWaitedFor();
/// Before the message's row.
void Take(MessageType type, const Json &message);
/// In the row of an error: it refuses the question, for which the player has not asked.
inline bool IsQuestionRefused = false;
/// After the row.
void Finish();
/// Nothing follows from them: the link has gone.
void Clear();

// For the templates

using Condition = std::function<bool(const Json &)>;

int Count(MessageType type, const Condition &fits);
bool WaitFor(MessageType type, const Condition &fits);
const Json *FindAnswered(MessageType type);

template<AnyMessage Message>
Condition Reading(const std::function<bool(const Message &)> &fits)
{
    return [&fits](const Json &json) { return !fits || fits(FromJson<Message>(json)); };
}
} // namespace Requests

template<AnyMessage Message>
int Requests::Count(const std::function<bool(const Message &)> &fits)
{
    return Count(Message::Type, Reading(fits));
}

template<AnyMessage Message>
bool Requests::WaitFor(const std::function<bool(const Message &)> &fits)
{
    return WaitFor(Message::Type, Reading(fits));
}

template<AnyMessage Message>
std::optional<Message> Requests::Answered()
{
    const auto *json = FindAnswered(Message::Type);
    return json ? std::optional(FromJson<Message>(*json)) : std::nullopt;
}
