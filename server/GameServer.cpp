#include "server/GameServer.h"

#include "base/Json.h"
#include "engine/Clock.h"
#include "messages/MessageType.h"

namespace
{
constexpr double SecondsBetweenChecks = 30;

MessageType TypeOf(const Json &json)
{
    return MessageType{MessageCodec::ReadMessageNumber(json).value_or(0)};
}
} // namespace

bool GameServer::Session::MayRequest(MessageType request) const
{
    // While the player has to choose a game mode, only allows that choice and `RequestPetsInfoMessage`, which
    // the client also sends to find out whether its earlier requests were handled.
    return Player && (!Player->MustChooseMode() || request == MessageType::SelectGameModeMessage ||
                      request == MessageType::RequestPetsInfoMessage);
}

GameServer::GameServer(const std::string &address, int port)
    : connections(address, port,
                  {.OnMessage = [this](auto &client, auto &json) { HandleMessage(client, json); },
                   .OnDisconnected = [this](auto &client) { EndSession(client); }})
{
}

void GameServer::AddHandler(MessageType type, std::function<void(Session &, const Json &)> handler)
{
    if (!handlers.emplace(type, std::move(handler)).second)
        throw std::logic_error(EnumName(type) + " has a handler already");
}

void GameServer::HandleMessage(const ClientPointer &client, const Json &json)
{
    for (const auto &done : std::exchange(waitingForClient, {}))
        done({});
    // Creates the client's session when its first message arrives.
    const auto [entry, isNew] = sessions.try_emplace(client->Guid);
    auto &session = entry->second;
    if (isNew) {
        session.Id = client->Guid;
        session.Client = client;
        routines.Start(CheckConnection(client->Guid));
    }
    if (!session.IsDisconnecting && !IsSilent && !IgnoredRequests.contains(TypeOf(json)))
        HandleRequest(session, json);
}

GameServer::Session &GameServer::OpenBotSession(std::function<void(const Json &)> onMessage)
{
    const auto id = Guid::New();
    return sessions[id] = {.Id = id, .OnMessage = std::move(onMessage)};
}

void GameServer::Forbid(const std::vector<MessageType> &requests,
                        const std::function<std::optional<ErrorType>(const Player &)> &findReason)
{
    for (const auto request : requests)
        prohibitions.emplace(request, findReason);
}

void GameServer::HandleRequest(Session &session, const Json &json)
{
    OnChangeToSave();
    const auto type = TypeOf(json);
    if (session.Player)
        for (auto [rule, end] = prohibitions.equal_range(type); rule != end; ++rule)
            if (const auto reason = rule->second(*session.Player))
                return Send(session, ErrorMessage{.Error = *reason});
    if (const auto handler = handlers.find(type); handler != handlers.end())
        handler->second(session, json);
}

void GameServer::EndSession(const ClientPointer &client)
{
    if (auto ended = sessions.extract(client->Guid))
        SignOut(ended.mapped());
}

void GameServer::SendText(const Session &session, std::string_view text)
{
    if (!session.Client)
        session.OnMessage(ParseJson(text));
    else if (!IsSilent)
        connections.Send(session.Id, text);
}

void GameServer::SignOut(Session &session)
{
    if (auto *player = std::exchange(session.Player, nullptr)) {
        OnSignedOut(*player);
        OnChangeToSave();
    }
}

void GameServer::Disconnect(const Session &session, Notice notice)
{
    IgnoreFurtherMessages(session);
    connections.Disconnect(session.Id, notice);
}

void GameServer::DisconnectWithError(const Session &session, ErrorType reason)
{
    // Only sends an error while the client has not read yet that the server has equipped a loadout. Until
    // then, the items of client and server differ.
    if (reason == ErrorType::InventoryMismatch &&
        session.UnreadMessages.contains(MessageType::LoadoutEquippedMessage))
        return Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
    IgnoreFurtherMessages(session);
    Send(session, ErrorMessage{.Error = reason});
    routines.Start(DisconnectSoon(session));
}

void GameServer::IgnoreFurtherMessages(const Session &session)
{
    if (const auto found = sessions.find(session.Id); found != sessions.end() && session.Client)
        found->second.IsDisconnecting = true;
}

Await<> GameServer::UntilClientConnected()
{
    return Await<>([this](auto done) {
        for (const auto &[id, session] : sessions)
            if (session.Client)
                return done({});
        waitingForClient.push_back(std::move(done));
    });
}

Routine<> GameServer::DisconnectSoon(Session session)
{
    co_await Clock::Seconds(1); // the client shows the reason first
    Disconnect(session);
}

GameServer::Session *GameServer::Find(const Player &player)
{
    for (auto &[id, session] : sessions)
        if (session.Player == &player)
            return &session;
    return nullptr;
}

bool GameServer::IsSignedIn(const Player &player)
{
    const auto *session = Find(player);
    return session && session->HasSnapshot;
}

std::vector<Player *> GameServer::SignedIn() const
{
    std::vector<Player *> players;
    for (const auto &[id, session] : sessions)
        if (session.Player)
            players.push_back(session.Player);
    return players;
}

std::vector<Player *> GameServer::SignedInExceptBots() const
{
    std::vector<Player *> players;
    for (const auto &[id, session] : sessions)
        if (session.Player && session.Client)
            players.push_back(session.Player);
    return players;
}

/// Disconnects the client if it does not respond for too long. Runs once for each client, so that one lost
/// connection does not delay the check of the others.
Routine<> GameServer::CheckConnection(Guid client)
{
    double lastResponse = Clock::Now();
    for (;;) {
        co_await Clock::Seconds(SecondsBetweenChecks);
        const auto found = sessions.find(client);
        if (found == sessions.end())
            co_return;
        const Session session = found->second;
        if (!session.Player || IsSilent || co_await IsResponding(session))
            lastResponse = Clock::Now();
        else if (Clock::Now() - lastResponse >=
                 SecondsBetweenChecks + GetExtraTimeoutSeconds(*session.Player))
            // Disconnects without sending a reason, because sending blocks while the client does not read.
            Disconnect(session, Notice::None);
    }
}

Routine<bool> GameServer::IsResponding(Session session)
{
    co_return !IsSilent && co_await connections.IsResponding(session.Id);
}

void GameServer::WhenDelivered(const Player &player, std::function<void()> onDelivered)
{
    if (!IsSignedIn(player) || IsSilent)
        return; // no messages are sent to this player
    const auto *session = Find(player);
    session->Client ? connections.WhenDelivered(session->Id, std::move(onDelivered)) : onDelivered();
}

void GameServer::CountUnread(const Player &player, MessageType type)
{
    if (!IsSignedIn(player))
        return;
    auto &session = *Find(player);
    ++session.UnreadMessages[type];
    WhenDelivered(player, [this, type, id = session.Id] {
        const auto found = sessions.find(id);
        if (found != sessions.end() && --found->second.UnreadMessages[type] == 0)
            found->second.UnreadMessages.erase(type);
    });
}
