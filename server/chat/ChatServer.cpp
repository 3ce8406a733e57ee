#include "server/chat/ChatServer.h"

#include "engine/Clock.h"
#include "server/account/Decryption.h"

ChatServer::ChatServer(int port, Players &players, GameServer &gameServer, Bots &bots)
    : portNumber(port), players(players), gameServer(gameServer), bots(bots)
{
    signOuts = gameServer.OnSignedOut.Subscribe([this](Player &player) { Disconnect(player); });
    ticketsRevoked = players.OnTicketsRevoked.Subscribe([this](const Player &player) { Disconnect(player); });
    SetRunning(true);
}

void ChatServer::SetRunning(bool isRunning)
{
    connections.reset();
    clients.clear();
    if (isRunning && portNumber != 0)
        connections.emplace(
            "127.0.0.1", portNumber,
            ClientConnections::Handlers{
                .OnMessage = [this](auto &client, auto &json) { HandleMessage(client, json); },
                .OnDisconnected = [this](auto &client) { clients.erase(client->Guid); }});
}

void ChatServer::HandleMessage(const ClientPointer &client, const Json &json)
{
    gameServer.OnChangeToSave();
    auto *player = clients[client->Guid];
    const int type = MessageCodec::ReadMessageNumber(json).value_or(0);
    if (type == int(AuthenticationMessage::Type))
        routines.Start(SignInClient(client->Guid, FromJson<AuthenticationMessage>(json).SessionTicket));
    else if (const auto handler = handlers.find(type); player && handler != handlers.end())
        handler->second(*player, json);
}

Routine<> ChatServer::SignInClient(Guid client, std::string encryptedTicket)
{
    if (Delay > 0)
        co_await Clock::Seconds(Delay);
    if (!clients.contains(client))
        co_return; // the client has disconnected during the delay
    const auto ticket = DecryptForServer(encryptedTicket);
    auto *player = ticket ? players.FindByTicket(*ticket) : nullptr;
    // Only the game server asks for the code that is sent by phone. So a player whose account is protected by
    // a phone must have signed in to the game with the same ticket.
    const auto *gameSession = player ? gameServer.Find(*player) : nullptr;
    const bool needsCode =
        player && !player->Phone.empty() && !(gameSession && gameSession->Ticket == *ticket);
    if (!player || player->IsBot() || needsCode) {
        connections->Disconnect(client);
        co_return;
    }
    Disconnect(*player);
    clients[client] = player;
    AuthenticationCompleteMessage welcome{.ChatChannelSettings = player->Chat.Channels,
                                          .BlockedPlayers = player->Chat.BlockedInChat};
    OnEntering(*player, welcome);
    Notify(*player, welcome);
    OnEntered(*player);
}

bool ChatServer::IsSignedIn(const Player &player) const
{
    return player.IsBot() ||
           std::ranges::any_of(clients, [&](const auto &client) { return client.second == &player; });
}

std::vector<Player *> ChatServer::Online() const
{
    std::vector<Player *> online;
    for (const auto &bot : bots)
        online.push_back(&bot.Player);
    for (const auto &[client, player] : clients)
        if (player)
            online.push_back(player);
    return online;
}

void ChatServer::SendText(const Player &player, std::string_view text)
{
    for (const auto &[client, clientPlayer] : clients)
        if (clientPlayer == &player)
            connections->Send(client, text);
}

void ChatServer::WhenDelivered(const Player &player, const std::function<void()> &onDelivered)
{
    if (player.IsBot())
        return onDelivered();
    for (const auto &[client, clientPlayer] : clients)
        if (clientPlayer == &player)
            connections->WhenDelivered(client, onDelivered);
}

void ChatServer::Disconnect(const Player &player)
{
    for (auto &[client, clientPlayer] : clients)
        if (clientPlayer == &player) {
            clientPlayer = nullptr;
            connections->Disconnect(client);
        }
}
