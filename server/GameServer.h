#pragma once

#include <functional>
#include <map>
#include <set>

#include "engine/Routine.h"
#include "server/ClientConnections.h"
#include "server/Players.h"
#include "server/RequestError.h"

/// The game server: knows which players are signed in, and calls the handler of each request. Each feature of
/// the server registers its own handlers.
///
/// Everything runs on the frame clock, so that a test can advance client and server together.
class GameServer
{
public:
    struct Session {
        Guid Id;
        ClientPointer Client;                   ///< `nullptr` for a bot, which has no connection
        ::Player *Player = nullptr;             ///< `nullptr` until the player has signed in
        std::string DeviceId;                   ///< the device that the player uses
        std::string Ticket;                     ///< login ticket from the account service
        ::Player *PlayerEnteringCode = nullptr; ///< the player who still has to enter the code sent by phone
        bool IsDisconnecting = false;           ///< if true, further messages of the client are ignored
        /// Called for each message to a bot.
        std::function<void(const Json &)> OnMessage;
        bool HasSnapshot = false; ///< `LoginDataMessage` was sent; the player gets no notifications before it
        /// Number of messages sent by `NotifyAndTrack` that the client has not read yet, by type.
        std::map<MessageType, int> UnreadMessages;

        /// Returns whether the player may send this request now. New players must choose a game mode first,
        /// because an ironman must never own items from other players.
        bool MayRequest(MessageType request) const;
    };
    using Notice = ClientConnections::Notice;

    /// Raised after a change that must be saved soon, such as a player's request or a group's reward. Other
    /// progress is calculated again after a crash.
    Event<> OnChangeToSave;
    Event<Player &> OnSignedOut;
    /// Raised when a player starts a task or a fight. Subscribers end the player's previous activity. They do
    /// not notify the client, which ends that activity itself.
    Event<Player &> OnActivityStarted;

    /// Returns how many seconds longer than usual the player's client may be silent before the server closes
    /// the connection.
    std::function<double(const Player &)> GetExtraTimeoutSeconds = [](auto &) { return 0; };

    // Simulated faults for tests
    std::set<MessageType> IgnoredRequests; ///< requests that are dropped
    bool IsSilent = false;                 ///< connections stay open, but no messages are received or sent

    GameServer(const std::string &address, int port);

    /// Registers the handler for a request. Requests are ignored until the player has signed in. Throws
    /// std::logic_error if the request already has a handler.
    template<AnyMessage Message>
    void Handle(std::function<void(Session &, const Message &)> handler)
    {
        AddHandler(Message::Type, [handler](Session &session, const Json &json) {
            if (session.MayRequest(Message::Type))
                handler(session, FromJson<Message>(json));
        });
    }
    template<AnyMessage Message>
    void HandleBeforeSignIn(std::function<void(Session &, const Message &)> handler)
    {
        AddHandler(Message::Type, [handler](Session &session, const Json &json) {
            handler(session, FromJson<Message>(json));
        });
    }
    /// Registers a request that the server applies immediately and confirms by sending it back. `apply`
    /// returns an error if the request is not possible; then it must not have changed anything. The error
    /// `InventoryMismatch` also disconnects the client, because its items are out of sync. `onSuccess` is
    /// called after each successful request.
    template<AnyMessage Message>
    void HandleAndConfirm(
        RequestError (*apply)(Player &, const Message &),
        std::function<void(Player &, const Message &)> onSuccess = [](auto &, auto &) {})
    {
        Handle<Message>([this, apply, onSuccess](Session &session, const Message &message) {
            const auto error = apply(*session.Player, message);
            if (error == ErrorType::InventoryMismatch)
                return DisconnectWithError(session, *error);
            if (error)
                return Send(session, ErrorMessage{.Error = *error});
            Send(session, message);
            onSuccess(*session.Player, message);
        });
    }
    /// Rejects these requests while `findReason` returns an error for the player. For example, a player in a
    /// raid cannot start a task.
    void Forbid(const std::vector<MessageType> &requests,
                const std::function<std::optional<ErrorType>(const Player &)> &findReason);
    /// For tests: registers a handler, which replaces the server's own handler if there is one.
    template<AnyMessage Message>
    void Replace(std::function<void(Session &, const Message &)> handler)
    {
        handlers.erase(Message::Type);
        Handle<Message>(std::move(handler));
    }

    /// For tests: returns whether the request has a handler.
    bool Handles(MessageType type) const { return handlers.contains(type); }

    /// Opens a session for a bot, which has no connection. The session exists as long as the server.
    /// `onMessage` is called immediately for each message to the bot.
    Session &OpenBotSession(std::function<void(const Json &)> onMessage);
    /// Handles a request of a client or a bot.
    void HandleRequest(Session &session, const Json &json);

    template<AnyMessage Message>
    void Send(const Session &session, const Message &message)
    {
        SendText(session, ToJson(message));
    }
    /// Sends the message if the player is signed in.
    void Notify(const Player &player, const AnyMessage auto &message)
    {
        if (IsSignedIn(player))
            Send(*Find(player), message);
    }
    /// Sends a message, and counts it in `Session::UnreadMessages` until the client has read it. Request
    /// handlers use this to reject requests that the player sent before reading the message.
    void NotifyAndTrack(const Player &player, const AnyMessage auto &message)
    {
        Notify(player, message);
        CountUnread(player, message.Type);
    }
    void SendText(const Session &session, std::string_view text);
    /// Returns whether the client responds within 10 seconds.
    Routine<bool> IsResponding(Session session);
    /// Calls `onDelivered` once the client has read everything sent so far. Never calls it if the client
    /// disconnects first.
    void WhenDelivered(const Player &player, std::function<void()> onDelivered);
    /// Waits until a client is connected. Routines that repeat something await this first, so that a server
    /// without clients is idle.
    Await<> UntilClientConnected();

    /// Signs the player out. The connection stays open.
    void SignOut(Session &session);
    void Disconnect(const Session &session, Notice notice = Notice::Removed);
    /// Sends the error, and disconnects the client a second later. Bots only receive the error.
    void DisconnectWithError(const Session &session, ErrorType reason);

    /// Returns `nullptr` if the player is not signed in.
    Session *Find(const Player &player);
    /// Returns whether the player is signed in and was sent the `LoginDataMessage`.
    bool IsSignedIn(const Player &player);
    /// Returns all signed-in players, including bots.
    std::vector<Player *> SignedIn() const;
    /// Returns the signed-in players without the bots.
    std::vector<Player *> SignedInExceptBots() const;

private:
    void AddHandler(MessageType type, std::function<void(Session &, const Json &)> handler);
    void HandleMessage(const ClientPointer &client, const Json &json);
    void EndSession(const ClientPointer &client);
    void IgnoreFurtherMessages(const Session &session);
    void CountUnread(const Player &player, MessageType type);
    Routine<> DisconnectSoon(Session session);
    Routine<> CheckConnection(Guid client);

    std::map<Guid, Session> sessions;
    std::map<MessageType, std::function<void(Session &, const Json &)>> handlers;
    std::multimap<MessageType, std::function<std::optional<ErrorType>(const Player &)>> prohibitions;
    std::vector<Await<>::Done> waitingForClient;
    Routines routines;
    /// The last member, so that it is destroyed first. This closes the connections, so that the shutdown does
    /// not wait for responses.
    ClientConnections connections;
};
