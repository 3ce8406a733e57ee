#pragma once

#include <functional>
#include <map>
#include <set>

#include "engine/Routine.h"
#include "server/ClientConnections.h"
#include "server/Players.h"
#include "server/RequestError.h"

/// The game server's connections: who plays, and what each request sets off. Each feature of the server
/// handles its own requests.
///
/// Everything runs on the frame clock, so that a story steps client and server together.
class GameServer
{
public:
    struct Session {
        Guid Id;
        ClientPointer Client;                   ///< null in a session without a connection
        ::Player *Player = nullptr;             ///< null until he has signed in
        std::string DeviceId;                   ///< on which he plays
        std::string Ticket;                     ///< with which he came
        ::Player *Entering = nullptr;           ///< he still owes the code from his phone
        bool IsDismissed = false;               ///< whatever he still sends counts for nothing
        std::function<void(const Json &)> Hear; ///< stands in for the client where there is none
        bool HasSnapshot = false; ///< which tells him all that he has done before it, also while he was away
        std::map<MessageType, int> UnreadMessages; ///< see `NotifyAndTrack`

        /// Whoever still owes his mode may do nothing but choose it: an ironman must not begin with what
        /// others gave.
        bool MayRequest(MessageType request) const;
    };
    using Notice = ClientConnections::Notice;

    /// Something has happened that a crash must not undo, and that no time away makes up for: somebody has
    /// asked for something, or a party has earned it.
    Event<> OnImportantChange;
    Event<Player &> OnSignedOut;
    /// A player begins a task or a fight. Everybody does one thing at a time: whatever he did before ends,
    /// and his client knows it without a word.
    Event<Player &> OnActivityStarted;

    /// Returns for how many more seconds than usual the player's client may be silent before the server
    /// closes the connection.
    std::function<double(const Player &)> ExtraPatience = [](auto &) { return 0; };

    // What a test changes to see how the client copes
    std::set<MessageType> Unanswered; ///< requests that are dropped
    bool IsSilent = false;            ///< the links stay open, and nothing is taken from them or sent

    GameServer(const std::string &address, int port);

    /// Sets what a request does. One that comes before its sender has signed in is dropped unread. Throws
    /// std::logic_error when it has a handler already.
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
    /// For a request that is carried out at once, and then goes back as it came. `apply` answers why it
    /// cannot be, before it has changed anything. Where the client has other items than the server, the link
    /// ends. `afterwards` hears of what was carried out.
    template<AnyMessage Message>
    void HandleAndConfirm(
        RequestError (*apply)(Player &, const Message &),
        std::function<void(Player &, const Message &)> afterwards = [](auto &, auto &) {})
    {
        Handle<Message>([this, apply, afterwards](Session &session, const Message &message) {
            const auto refusal = apply(*session.Player, message);
            if (refusal == ErrorType::InventoryMismatch)
                return Refuse(session, *refusal);
            if (refusal)
                return Send(session, ErrorMessage{.Error = *refusal});
            Send(session, message);
            afterwards(*session.Player, message);
        });
    }
    /// Whoever has a reason gets it as the answer to those requests, and no handler runs: who raids starts no
    /// task.
    void Forbid(const std::vector<MessageType> &requests,
                const std::function<std::optional<ErrorType>(const Player &)> &findReason);
    /// For tests: like `Handle`, in place of the server's own handler if there is one.
    template<AnyMessage Message>
    void Replace(std::function<void(Session &, const Message &)> handler)
    {
        handlers.erase(Message::Type);
        Handle<Message>(std::move(handler));
    }

    /// For tests: whether anything answers such a request.
    bool Handles(MessageType type) const { return handlers.contains(type); }

    /// A session without a connection, for a player whom the server plays itself. It lasts as long as the
    /// server does, and the faults above pass it by. `hear` is called in the middle of whatever sends.
    Session &Open(std::function<void(const Json &)> hear);
    /// Runs the request's handler.
    void Request(Session &session, const Json &json);

    template<AnyMessage Message>
    void Send(const Session &session, const Message &message)
    {
        SendText(session, ToJson(message));
    }
    /// Nothing is sent while the player is not signed in, or waits for his snapshot.
    void Notify(const Player &player, const AnyMessage auto &message)
    {
        if (IsSignedIn(player))
            Send(*Find(player), message);
    }
    /// The same for news after which a request of his means something else, such as "throw it all away": it
    /// may cross them. Until his client has read them, they are counted in `Session::UnreadMessages`.
    void NotifyAndTrack(const Player &player, const AnyMessage auto &message)
    {
        Notify(player, message);
        NoteUnread(player, message.Type);
    }
    void SendText(const Session &session, std::string_view text);
    /// Whether the client says in time that it is still there.
    Routine<bool> IsResponding(Session session);
    /// A line may be dead for a while before anybody notices. So whoever has told a player what he must not
    /// miss keeps it, to tell it again when he is back, and forgets it here: that is called once his client
    /// has read all that it was sent.
    void WhenDelivered(const Player &player, std::function<void()> forget);
    /// What comes round again and again waits for this first, so that a server without clients rests.
    Await<> UntilClientConnected();

    /// The session goes on without its player.
    void SignOut(Session &session);
    void Disconnect(const Session &session, Notice notice = Notice::Removed);
    /// Says why, and then disconnects. A session without a connection only hears why.
    void Refuse(const Session &session, ErrorType reason);

    /// Null while the player is not signed in.
    Session *Find(const Player &player);
    /// False also while he waits for his snapshot.
    bool IsSignedIn(const Player &player);
    /// Companions too.
    std::vector<Player *> SignedIn() const;
    /// Those of them who have a client.
    std::vector<Player *> Connected() const;

private:
    void AddHandler(MessageType type, std::function<void(Session &, const Json &)> handler);
    void Receive(const ClientPointer &client, const Json &json);
    void Leave(const ClientPointer &client);
    void Dismiss(const Session &session);
    void NoteUnread(const Player &player, MessageType news);
    Routine<> DisconnectSoon(Session session);
    Routine<> AskWhetherHeIsThere(Guid client);

    std::map<Guid, Session> sessions;
    std::map<MessageType, std::function<void(Session &, const Json &)>> handlers;
    std::multimap<MessageType, std::function<std::optional<ErrorType>(const Player &)>> prohibitions;
    std::vector<Await<>::Done> waitingForAClient;
    Routines routines;
    ClientConnections port; ///< the first to go, or the server's end would wait for those who do not answer
};
