#pragma once

#include <optional>

#include "messages/ChatMessages.h"
#include "server/ClientConnections.h"
#include "server/bots/Bots.h"

/// The chat server: knows which players are signed in to the chat, and calls the handler of each request. Its
/// message types are separate from those of the game server.
class ChatServer
{
public:
    /// Raised before the first message to a new client is sent, so that subscribers can add to the message.
    Event<Player &, AuthenticationCompleteMessage &> OnEntering;
    Event<Player &> OnEntered;

    // Simulated faults for tests
    double Delay = 0; ///< seconds until a new client is signed in
    /// Shuts the chat server down, or starts it again.
    void SetRunning(bool isRunning);

    /// Port 0 accepts no clients, so that only bots can write.
    ChatServer(int port, Players &players, GameServer &gameServer, Bots &bots);

    /// Sets the handler for a request. Requests of clients that have not signed in are ignored.
    template<AnyMessage Message>
    void Handle(std::function<void(Player &, const Message &)> handler)
    {
        handlers[int(Message::Type)] = [handler](Player &player, const Json &json) {
            handler(player, FromJson<Message>(json));
        };
    }

    /// Always true for bots.
    bool IsSignedIn(const Player &player) const;
    std::vector<Player *> Online() const;
    /// Does nothing if the player is not signed in to the chat.
    template<AnyMessage Message>
    void Notify(Player &player, const Message &message)
    {
        if (auto *bot = bots.Find(player))
            bots.Notify(*bot, message);
        else
            SendText(player, ToJson(message));
    }
    void SendText(const Player &player, std::string_view text);
    /// Calls `onDelivered` once the client has read everything that was sent so far.
    void WhenDelivered(const Player &player, const std::function<void()> &onDelivered);
    void Disconnect(const Player &player);

private:
    void HandleMessage(const ClientPointer &client, const Json &json);
    Routine<> SignInClient(Guid client, std::string encryptedTicket);

    const int portNumber;
    Players &players;
    GameServer &gameServer;
    Bots &bots;
    std::map<int, std::function<void(Player &, const Json &)>> handlers;
    std::map<Guid, Player *> clients; ///< `nullptr` until the player has signed in
    std::optional<ClientConnections> connections;
    Subscription signOuts;
    Subscription ticketsRevoked; ///< disconnects a player whose password was changed
    Routines routines;
};
