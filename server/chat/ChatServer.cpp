#include "server/chat/ChatServer.h"

#include "engine/Clock.h"
#include "server/account/Decryption.h"

ChatServer::ChatServer(int port, Players &players, GameServer &gameServer, Bots &bots)
    : portNumber(port), players(players), gameServer(gameServer), bots(bots)
{
    signOuts = gameServer.OnSignedOut.Subscribe([this](Player &player) { End(player); });
    lostTickets = players.OnTicketsRevoked.Subscribe([this](const Player &player) { End(player); });
    SetUp(true);
}

void ChatServer::SetUp(bool isUp)
{
    port.reset();
    clients.clear();
    if (isUp && portNumber != 0)
        port.emplace("127.0.0.1", portNumber,
                     ClientConnections::Handlers{
                         .OnMessage = [this](auto &client, auto &json) { Receive(client, json); },
                         .OnDisconnected = [this](auto &client) { clients.erase(client->Guid); }});
}

void ChatServer::Receive(const ClientPointer &client, const Json &json)
{
    gameServer.OnImportantChange();
    auto *player = clients[client->Guid];
    const int kind = MessageCodec::ReadMessageNumber(json).value_or(0);
    if (kind == int(AuthenticationMessage::Type))
        routines.Start(SignInClient(client->Guid, FromJson<AuthenticationMessage>(json).SessionTicket));
    else if (const auto handler = handlers.find(kind); player && handler != handlers.end())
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
    const auto *game = player ? gameServer.Find(*player) : nullptr;
    const bool owesCode = player && !player->Phone.empty() && !(game && game->Ticket == *ticket);
    if (!player || player->IsCompanion || owesCode) {
        port->Disconnect(client);
        co_return;
    }
    End(*player);
    clients[client] = player;
    AuthenticationCompleteMessage welcome{.ChatChannelSettings = player->Chat.Channels,
                                          .BlockedPlayers = player->Chat.BlockedInChat};
    OnEntering(*player, welcome);
    Notify(*player, welcome);
    OnEntered(*player);
}

bool ChatServer::IsSignedIn(const Player &player) const
{
    return player.IsCompanion ||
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
    for (const auto &[client, signedIn] : clients)
        if (signedIn == &player)
            port->Send(client, text);
}

void ChatServer::WhenDelivered(const Player &player, const std::function<void()> &forget)
{
    if (player.IsCompanion)
        return forget();
    for (const auto &[client, signedIn] : clients)
        if (signedIn == &player)
            port->WhenDelivered(client, forget);
}

void ChatServer::End(const Player &player)
{
    for (auto &[client, signedIn] : clients)
        if (signedIn == &player) {
            signedIn = nullptr;
            port->Disconnect(client);
        }
}
