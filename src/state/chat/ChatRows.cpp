/*
 * Reacts to three messages on blocked players by changing `Blocks` in `PlayerData`. A single block
 * or unblock is then repeated to the chat server in the chat's own message type.
 */
#include "state/Rows.h"

#include "messages/AccountMessages.h"
#include "session/MessageRows.h"
#include "state/chat/NetworkClientChatService.h"
#include "state/player/PlayerData.h"

namespace
{
void RelayToChat(const auto &message)
{
    // A change made while the chat is offline takes effect locally but is not relayed.
    if (auto &chat = NetworkClientChatService::Instance(); chat.IsConnected())
        chat.SendData(message);
}
} // namespace

void RegisterChatRows()
{
    MessageRows::AddAnswer<ReceiveBlockedPlayersMessage>([](const auto &message) {
        PlayerData::Instance().Blocks.ProcessInitialBlockedPlayersRequest(message);
    });
    MessageRows::AddAnswer<BlockPlayerMessage>([](const auto &message) {
        PlayerData::Instance().Blocks.BlockPlayer(message.Username);
        RelayToChat(ChatboxBlockMessage{.PlayerToBlock = message.Username});
    });
    MessageRows::AddAnswer<UnblockPlayerMessage>([](const auto &message) {
        PlayerData::Instance().Blocks.UnblockPlayer(message.Username);
        RelayToChat(ChatboxUnblockMessage{.PlayerToUnblock = message.Username});
    });
}
