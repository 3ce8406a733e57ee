#include "server/GameLink.h"

#include <future>

#include "base/Json.h"
#include "base/Log.h"
#include "engine/Clock.h"
#include "engine/MainThreadDispatcher.h"
#include "transport/FrameMessageBuilder.h"

namespace
{
constexpr double SecondsBetweenQuestions = 30;
constexpr int MillisecondsToAnswer = 10'000;

MessageType TypeOf(const Json &json)
{
    return MessageType{MessageCodec::KindOf(json).value_or(0)};
}
} // namespace

/// What the network threads hand their messages to. The link may be gone before they are.
struct GameLink::Inbox {
    GameLink *link; ///< used on the main thread only

    static void Post(std::shared_ptr<Inbox> inbox, std::function<void(GameLink &)> work)
    {
        MainThreadDispatcher::Enqueue([inbox = std::move(inbox), work = std::move(work)] {
            if (inbox->link)
                Log::Guard([&] { work(*inbox->link); });
        });
    }
};

GameLink::GameLink(const std::string &address, int port)
    : inbox(std::make_shared<Inbox>(this)), server(std::make_shared<FramedTcpServer>(address, port))
{
    server->Settings.NoDelay = true;
    server->Settings.Logger = [inbox = inbox](Severity severity, const std::string &text) {
        if (severity >= Severity::Warn)
            Inbox::Post(inbox, [text](GameLink &) { Log::Warning(text); });
    };
    subscriptions.Follow(server->Events.MessageReceived, [inbox = inbox](auto &, const auto &message) {
        if (!message.Data || message.Data->empty())
            return; // a heartbeat
        const auto json = std::make_shared<const Json>(ParseJson(*message.Data));
        Inbox::Post(inbox, [json, client = message.Client](GameLink &link) { link.Receive(client, *json); });
    });
    subscriptions.Follow(server->Events.ClientDisconnected, [inbox = inbox](auto &, const auto &event) {
        Inbox::Post(inbox, [client = event.Client](GameLink &link) { link.Leave(client); });
    });
    server->Start();
    routines.Start(AskWhoIsThere());
}

GameLink::~GameLink()
{
    inbox->link = nullptr;
    server->Dispose();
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
    auto &session = sessions[client->Guid];
    session.Id = client->Guid;
    session.Client = client;
    if (!session.IsDismissed && !IsSilent && !Unanswered.contains(TypeOf(json)))
        Request(session, json);
}

GameLink::Session &GameLink::Open(std::function<void(const Json &)> hear)
{
    const auto id = Guid::New();
    return sessions[id] = {.Id = id, .Hear = std::move(hear)};
}

void GameLink::Request(Session &session, const Json &json)
{
    if (const auto handler = handlers.find(TypeOf(json)); handler != handlers.end())
        handler->second(session, json);
}

void GameLink::Leave(const ClientPointer &client)
{
    if (auto left = sessions.extract(client->Guid))
        SignOut(left.mapped());
}

void GameLink::SendText(const Session &session, std::string_view text)
{
    if (std::ssize(text) > FrameMessageBuilder::MaxContentLength)
        return Log::Error("Not sent, since " + std::to_string(text.size()) + " bytes do not fit a frame: " +
                          std::string(text.substr(0, std::min<size_t>(text.find(','), 40))));
    if (!session.Client)
        return session.Hear(ParseJson(text));
    if (IsSilent || !server->IsClientConnected(session.Id))
        return;
    try {
        server->SendAsync(session.Id, text);
    } catch (const std::out_of_range &) {
        // He has left this very moment.
    }
}

void GameLink::SignOut(Session &session)
{
    if (auto *player = std::exchange(session.Player, nullptr))
        OnSignedOut(*player);
}

void GameLink::Disconnect(const Session &session, Notice notice)
{
    Dismiss(session);
    const auto status = notice == Notice::Shutdown ? MessageStatus::Shutdown : MessageStatus::Removed;
    if (server->IsClientConnected(session.Id))
        server->DisconnectClient(session.Id, status, notice != Notice::None);
}

void GameLink::Refuse(const Session &session, ErrorType reason)
{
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

Routine<> GameLink::AskWhoIsThere()
{
    for (;;) {
        co_await UntilAClientIsHere();
        co_await Clock::Seconds(SecondsBetweenQuestions);
        std::vector<Session> asked;
        for (const auto &[id, session] : sessions)
            if (session.Client)
                asked.push_back(session);
        for (const auto &session : asked)
            if (!IsSilent && !co_await IsThere(session))
                Disconnect(session);
    }
}

Routine<bool> GameLink::IsThere(Session session)
{
    // On a thread of its own, so that the others play on meanwhile. The wait ends with the link at the
    // latest.
    auto answer = std::async(std::launch::async, [server = server, client = session.Id] {
        try {
            return server->IsClientConnected(client) &&
                   server->SendAndWait(MillisecondsToAnswer, client, "are you there").Data == "active";
        } catch (const std::exception &) {
            return false;
        }
    });
    while (answer.wait_for(std::chrono::seconds(0)) != std::future_status::ready)
        co_await Clock::Seconds(0.1);
    co_return answer.get();
}
