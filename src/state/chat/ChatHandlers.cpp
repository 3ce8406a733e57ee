/*
 * Applies the game server's messages about blocked players to the local block list. The initial
 * list is just stored, while a single block or unblock first updates `PlayerData` and then goes to
 * the chat server through `RelayToChat`.
 */
#include "state/RegisterMessageHandlers.h"

#include "messages/AccountMessages.h"
#include "session/MessageHandlers.h"
#include "state/chat/NetworkClientChatService.h"
#include "state/player/PlayerData.h"

namespace
{
// Drops the message if the chat is not connected; nothing is queued for later.
void RelayToChat(const auto &message)
{
    if (auto &chat = NetworkClientChatService::Instance(); chat.IsConnected())
        chat.SendData(message);
}
} // namespace

void RegisterChatHandlers()
{
    MessageHandlers::AddResponseHandler<ReceiveBlockedPlayersMessage>([](const auto &message) {
        PlayerData::Instance().Blocks.ProcessInitialBlockedPlayersRequest(message);
    });
    MessageHandlers::AddResponseHandler<BlockPlayerMessage>([](const auto &message) {
        PlayerData::Instance().Blocks.BlockPlayer(message.Username);
        RelayToChat(ChatboxBlockMessage{.PlayerToBlock = message.Username});
    });
    MessageHandlers::AddResponseHandler<UnblockPlayerMessage>([](const auto &message) {
        PlayerData::Instance().Blocks.UnblockPlayer(message.Username);
        RelayToChat(ChatboxUnblockMessage{.PlayerToUnblock = message.Username});
    });
}
