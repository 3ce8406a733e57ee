#pragma once

#include <functional>
#include <map>
#include <memory>

#include "engine/Routine.h"
#include "messages/NetworkMessage.h"
#include "server/Players.h"
#include "transport/FramedTcpServer.h"

/// The game server's connections: who plays, and what each request sets off. Each feature of the server
/// handles its own requests.
///
/// Everything runs on the frame clock, so that a story steps client and server together.
class GameLink
{
public:
    struct Session {
        ClientPointer Client;
        ::Player *Player = nullptr; ///< null until he has signed in
    };

    Event<Player &> OnSignedOut;

    GameLink(const std::string &address, int port);
    ~GameLink();

    /// Sets what a request does. One that comes before its sender has signed in is dropped.
    template<AnyMessage Message>
    void Handle(std::function<void(Session &, const Message &)> handler)
    {
        HandleBeforeSignIn<Message>([handler](Session &session, const Message &message) {
            if (session.Player)
                handler(session, message);
        });
    }
    template<AnyMessage Message>
    void HandleBeforeSignIn(std::function<void(Session &, const Message &)> handler)
    {
        handlers[int(Message::Type)] = [handler](Session &session, const Json &json) {
            handler(session, FromJson<Message>(json));
        };
    }

    template<AnyMessage Message>
    void Send(const Session &session, const Message &message)
    {
        SendText(session, ToJson(message));
    }
    void SendText(const Session &session, std::string_view text);
    void Disconnect(const Session &session);
    /// Says why, and then disconnects.
    void Refuse(const Session &session, ErrorType reason);

    /// Null while the player is not signed in.
    Session *Find(const Player &player);
    std::vector<Player *> SignedIn() const;

private:
    struct Inbox;

    void Receive(const ClientPointer &client, const Json &json);
    void Leave(const ClientPointer &client);
    Routine<> DisconnectSoon(Session session);
    Routine<> AskWhoIsThere();
    Routine<bool> IsThere(Guid client);

    std::shared_ptr<Inbox> inbox;
    std::shared_ptr<FramedTcpServer> server;
    std::vector<Subscription> subscriptions;
    std::map<Guid, Session> sessions;
    std::map<int, std::function<void(Session &, const Json &)>> handlers;
    Routines routines;
};
