#pragma once

#include <functional>
#include <optional>

#include "base/Event.h"
#include "messages/NetworkMessage.h"

/// What the game server has been asked and has not answered yet: every message that is sent stands here by
/// itself.
///
/// The server carries them out in their order. So an answer also ends the wait for all that was sent before.
/// An error does not say what it refuses, and ends the wait for the oldest that can be refused with it. That
/// is a guess: should its answer come after all, it counts like any other. Where there is more than one to
/// choose from, `AskWhatIsRead` settles it.
///
/// No clock ends a wait for an answer, only the server or the end of the link. What gets none is taken for
/// read after a while.
///
/// What a request changes is booked in the row of its answer: then both sides have done the same things in
/// the same order.
namespace Requests
{
/// Refused, or passed over without a word, as far as can be told. Raised after the row of the message that
/// says so.
inline Event<MessageType, const Json &> OnRefused;

/// How many such requests are still unanswered: `Count<EquipItemMessage>([](auto &equip) { … })`. One that
/// gets no answer of its own counts for as long as the last answer took, which is the likeliest.
template<AnyMessage Message>
int Count(const std::function<bool(const Message &)> &fits = {});
template<AnyMessage Message>
bool IsOnItsWay(const std::function<bool(const Message &)> &fits = {});
/// Of a kind that gets no answer: false only when the server has surely read all of them. To hear of that in
/// time, `AskWhatIsRead` right after each.
template<AnyMessage Message>
bool MayBeUnread(const std::function<bool(const Message &)> &fits = {});
/// Of any kind, if it names the item.
bool AreAbout(int itemId);

/// Covers the game until the newest such request is answered, or the loading popup has enough. False when
/// there is none. For what may not be asked twice: `if (WaitFor<UseBossKeyMessage>()) return;`
template<AnyMessage Message>
bool WaitFor(const std::function<bool(const Message &)> &fits = {});
/// Asks the server something that it always answers, in its turn. So by then it has read all that was sent
/// before, and whatever it has not answered of that, it has passed over.
void AskWhatIsRead();

/// For the row of an answer, and whoever hears of it there: the request that it answers. Nothing when the
/// server has sent it by itself.
template<AnyMessage Message>
std::optional<Message> Answered();
/// When it was sent.
std::optional<double> AskedAt();

// For the session

void Add(MessageType type, std::string_view text);
/// The player waits for one behind the loading popup.
bool AreWaitedFor();
/// He has waited for long. What only asks may then be asked again; anything else would be done twice.
void GiveUpQuestions();
/// Before the message's row.
void Take(MessageType type, const Json &message);
/// After it.
void Finish();
/// The server has been told that the client is there. Before it asks again, it has read all that was sent
/// until now: whatever it has not answered by then, it has passed over.
void OnQuestion();
/// Nothing follows from them: the link has gone.
void Clear();

// For the templates

int Count(MessageType type, const std::function<bool(const Json &)> &fits);
int CountUnread(MessageType type, const std::function<bool(const Json &)> &fits);
bool WaitFor(MessageType type, const std::function<bool(const Json &)> &fits);
const Json *FindAnswered(MessageType type);
} // namespace Requests

template<AnyMessage Message>
int Requests::Count(const std::function<bool(const Message &)> &fits)
{
    return Count(Message::Type, [&](const Json &json) { return !fits || fits(FromJson<Message>(json)); });
}

template<AnyMessage Message>
bool Requests::IsOnItsWay(const std::function<bool(const Message &)> &fits)
{
    return Count(fits) > 0;
}

template<AnyMessage Message>
bool Requests::MayBeUnread(const std::function<bool(const Message &)> &fits)
{
    return CountUnread(Message::Type,
                       [&](const Json &json) { return !fits || fits(FromJson<Message>(json)); }) > 0;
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
