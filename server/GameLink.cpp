#include "server/GameLink.h"

#include "base/Json.h"
#include "engine/Clock.h"
#include "messages/MessageType.h"

namespace
{
constexpr double SecondsBetweenQuestions = 30;

MessageType TypeOf(const Json &json)
{
    return MessageType{MessageCodec::KindOf(json).value_or(0)};
}
} // namespace

bool GameLink::Session::MayAsk(MessageType request) const
{
    // The last one is the client's sync request, which must always get a response.
    return Player && (!Player->OwesMode() || request == MessageType::SelectGameModeMessage ||
                      request == MessageType::RequestPetsInfoMessage);
}

GameLink::GameLink(const std::string &address, int port)
    : port(address, port,
           {.Receive = [this](auto &client, auto &json) { Receive(client, json); },
            .Leave = [this](auto &client) { Leave(client); }})
{
}

void GameLink::AddHandler(MessageType type, std::function<void(Session &, const Json &)> handler)
{
    if (!handlers.emplace(type, std::move(handler)).second)
        throw std::logic_error(EnumName(type) + " has a handler already");
}

void GameLink::Receive(const ClientPointer &client, const Json &json)
{
    for (const auto &done : std::exchange(waitingForAClient, {}))
        done({});
    // Also when the client has left since: what he did last still counts, and his leaving comes after it.
    const auto [place, isNew] = sessions.try_emplace(client->Guid);
    auto &session = place->second;
    if (isNew) {
        session.Id = client->Guid;
        session.Client = client;
        routines.Start(AskWhetherHeIsThere(client->Guid));
    }
    if (!session.IsDismissed && !IsSilent && !Unanswered.contains(TypeOf(json)))
        Request(session, json);
}

GameLink::Session &GameLink::Open(std::function<void(const Json &)> hear)
{
    const auto id = Guid::New();
    return sessions[id] = {.Id = id, .Hear = std::move(hear)};
}

void GameLink::Forbid(const std::vector<MessageType> &requests,
                      const std::function<std::optional<ErrorType>(const Player &)> &findReason)
{
    for (const auto request : requests)
        prohibitions.emplace(request, findReason);
}

void GameLink::Request(Session &session, const Json &json)
{
    OnWorthSaving();
    const auto type = TypeOf(json);
    if (session.Player)
        for (auto [rule, end] = prohibitions.equal_range(type); rule != end; ++rule)
            if (const auto reason = rule->second(*session.Player))
                return Send(session, ErrorMessage{.Error = *reason});
    if (const auto handler = handlers.find(type); handler != handlers.end())
        handler->second(session, json);
}

void GameLink::Leave(const ClientPointer &client)
{
    if (auto left = sessions.extract(client->Guid))
        SignOut(left.mapped());
}

void GameLink::SendText(const Session &session, std::string_view text)
{
    if (!session.Client)
        session.Hear(ParseJson(text));
    else if (!IsSilent)
        port.Send(session.Id, text);
}

void GameLink::SignOut(Session &session)
{
    if (auto *player = std::exchange(session.Player, nullptr)) {
        OnSignedOut(*player);
        OnWorthSaving();
    }
}

void GameLink::Disconnect(const Session &session, Notice notice)
{
    Dismiss(session);
    port.Disconnect(session.Id, notice);
}

void GameLink::Refuse(const Session &session, ErrorType reason)
{
    // It looks for something where that was before he was dressed without his asking.
    if (reason == ErrorType::InventoryMismatch &&
        session.Unread.contains(MessageType::LoadoutEquippedMessage))
        return Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
    Dismiss(session);
    Send(session, ErrorMessage{.Error = reason});
    routines.Start(DisconnectSoon(session));
}

void GameLink::Dismiss(const Session &session)
{
    if (const auto found = sessions.find(session.Id); found != sessions.end() && session.Client)
        found->second.IsDismissed = true;
}

Await<> GameLink::UntilAClientIsHere()
{
    return Await<>([this](auto done) {
        for (const auto &[id, session] : sessions)
            if (session.Client)
                return done({});
        waitingForAClient.push_back(std::move(done));
    });
}

Routine<> GameLink::DisconnectSoon(Session session)
{
    co_await Clock::Seconds(1); // the client shows the reason first
    Disconnect(session);
}

GameLink::Session *GameLink::Find(const Player &player)
{
    for (auto &[id, session] : sessions)
        if (session.Player == &player)
            return &session;
    return nullptr;
}

bool GameLink::IsHere(const Player &player)
{
    const auto *session = Find(player);
    return session && session->HasSnapshot;
}

std::vector<Player *> GameLink::SignedIn() const
{
    std::vector<Player *> players;
    for (const auto &[id, session] : sessions)
        if (session.Player)
            players.push_back(session.Player);
    return players;
}

std::vector<Player *> GameLink::Connected() const
{
    std::vector<Player *> players;
    for (const auto &[id, session] : sessions)
        if (session.Player && session.Client)
            players.push_back(session.Player);
    return players;
}

/// Asks each client separately, so that several lost connections are all noticed in time.
Routine<> GameLink::AskWhetherHeIsThere(Guid client)
{
    double answered = Clock::Now();
    for (;;) {
        co_await Clock::Seconds(SecondsBetweenQuestions);
        const auto found = sessions.find(client);
        if (found == sessions.end())
            co_return;
        const Session session = found->second;
        if (!session.Player || IsSilent || co_await IsThere(session))
            answered = Clock::Now();
        else if (Clock::Now() - answered >= SecondsBetweenQuestions + ExtraPatience(*session.Player))
            Disconnect(session, Notice::None); // who does not read would hold up the others with a goodbye
    }
}

Routine<bool> GameLink::IsThere(Session session)
{
    co_return !IsSilent && co_await port.IsThere(session.Id);
}

void GameLink::OnceRead(const Player &player, std::function<void()> forget)
{
    if (!IsHere(player) || IsSilent)
        return; // he has not even been told
    const auto *session = Find(player);
    session->Client ? port.OnceRead(session->Id, std::move(forget)) : forget();
}

void GameLink::NoteUnread(const Player &player, MessageType news)
{
    if (!IsHere(player))
        return;
    auto &session = *Find(player);
    ++session.Unread[news];
    OnceRead(player, [this, news, id = session.Id] {
        const auto found = sessions.find(id);
        if (found != sessions.end() && --found->second.Unread[news] == 0)
            found->second.Unread.erase(news);
    });
}
