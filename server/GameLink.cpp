#include "server/GameLink.h"

#include <future>

#include "base/Json.h"
#include "base/Log.h"
#include "engine/Clock.h"
#include "engine/MainThreadDispatcher.h"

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
    subscriptions.push_back(server->Events.MessageReceived.Subscribe(
        [inbox = inbox](FramedTcpServer &, const MessageReceivedEventArgs &message) {
            if (!message.Data || message.Data->empty())
                return; // a heartbeat
            const auto json = std::make_shared<const Json>(ParseJson(*message.Data));
            Inbox::Post(inbox,
                        [json, client = message.Client](GameLink &link) { link.Receive(client, *json); });
        }));
    subscriptions.push_back(server->Events.ClientDisconnected.Subscribe(
        [inbox = inbox](FramedTcpServer &, const DisconnectionEventArgs &event) {
            Inbox::Post(inbox, [client = event.Client](GameLink &link) { link.Leave(client); });
        }));
    server->Start();
    routines.Start(AskWhoIsThere());
}

GameLink::~GameLink()
{
    inbox->link = nullptr;
    server->Dispose();
}

void GameLink::Receive(const ClientPointer &client, const Json &json)
{
    if (!server->IsClientConnected(client->Guid))
        return;
    auto &session = sessions[client->Guid];
    session.Client = client;
    const auto handler = handlers.find(MessageCodec::KindOf(json).value_or(0));
    if (handler != handlers.end())
        handler->second(session, json);
}

void GameLink::Leave(const ClientPointer &client)
{
    const auto left = sessions.extract(client->Guid);
    if (left && left.mapped().Player)
        OnSignedOut(*left.mapped().Player);
}

void GameLink::SendText(const Session &session, std::string_view text)
{
    if (server->IsClientConnected(session.Client->Guid))
        server->SendAsync(session.Client->Guid, text);
}

void GameLink::Disconnect(const Session &session)
{
    if (server->IsClientConnected(session.Client->Guid))
        server->DisconnectClient(session.Client->Guid);
}

void GameLink::Refuse(const Session &session, ErrorType reason)
{
    Send(session, ErrorMessage{.Error = reason});
    routines.Start(DisconnectSoon(session));
}

Routine<> GameLink::DisconnectSoon(Session session)
{
    co_await Clock::Seconds(1); // the client shows the reason first
    Disconnect(session);
}

GameLink::Session *GameLink::Find(const Player &player)
{
    for (auto &[client, session] : sessions)
        if (session.Player == &player)
            return &session;
    return nullptr;
}

std::vector<Player *> GameLink::SignedIn() const
{
    std::vector<Player *> players;
    for (const auto &[client, session] : sessions)
        if (session.Player)
            players.push_back(session.Player);
    return players;
}

Routine<> GameLink::AskWhoIsThere()
{
    for (;;) {
        co_await Clock::Seconds(30);
        std::vector<Guid> clients;
        for (const auto &[client, session] : sessions)
            clients.push_back(client);
        for (const auto &client : clients)
            if (!co_await IsThere(client) && sessions.contains(client))
                Disconnect(sessions.at(client));
    }
}

Routine<bool> GameLink::IsThere(Guid client)
{
    // Waits on a thread of its own, since the client may need this one to answer.
    auto answer = std::async(std::launch::async, [server = server, client] {
        try {
            return server->SendAndWait(2000, client, "are you there").Data == "active";
        } catch (const std::exception &) {
            return false;
        }
    });
    while (answer.wait_for(std::chrono::seconds(0)) != std::future_status::ready)
        co_await Clock::Seconds(0.1);
    co_return answer.get();
}
