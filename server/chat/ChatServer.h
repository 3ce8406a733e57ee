#pragma once

#include <optional>

#include "messages/ChatMessages.h"
#include "server/ClientConnections.h"
#include "server/bots/Bots.h"

/// The chat server's connections: who is in the chat, and what each request sets off. Its messages are
/// numbered apart from the game's.
class ChatServer
{
public:
    /// The player and what he is told as he comes in, which may still be added to.
    Event<Player &, AuthenticationCompleteMessage &> OnEntering;
    Event<Player &> OnEntered;

    // What a test changes to see how the client copes
    double Delay = 0; ///< seconds until a client is let in
    /// Ends all links, and takes no new ones until it is up again.
    void SetUp(bool isUp);

    /// Port 0 opens none: only companions talk then.
    ChatServer(int port, Players &players, GameServer &gameServer, Bots &bots);

    /// Sets what a request does. One that comes before its sender is let in is dropped.
    template<AnyMessage Message>
    void Handle(std::function<void(Player &, const Message &)> handler)
    {
        handlers[int(Message::Type)] = [handler](Player &player, const Json &json) {
            handler(player, FromJson<Message>(json));
        };
    }

    /// Companions always are.
    bool IsSignedIn(const Player &player) const;
    std::vector<Player *> Online() const;
    /// Nothing is sent to a player who is not here.
    template<AnyMessage Message>
    void Notify(Player &player, const Message &message)
    {
        if (auto *bot = bots.Find(player))
            bots.Notify(*bot, message);
        else
            SendText(player, ToJson(message));
    }
    void SendText(const Player &player, std::string_view text);
    /// As `GameServer::WhenDelivered`.
    void WhenDelivered(const Player &player, const std::function<void()> &forget);
    void End(const Player &player);

private:
    void Receive(const ClientPointer &client, const Json &json);
    Routine<> LetIn(Guid client, std::string encryptedTicket);

    const int portNumber;
    Players &players;
    GameServer &gameServer;
    Bots &bots;
    std::map<int, std::function<void(Player &, const Json &)>> handlers;
    std::map<Guid, Player *> clients; ///< null until he is let in
    std::optional<ClientConnections> port;
    Subscription signOuts;
    Subscription lostTickets; ///< with which he may be here and not in the game
    Routines routines;
};
