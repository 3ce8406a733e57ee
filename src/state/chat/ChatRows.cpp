#include "state/chat/ChatRows.h"

#include "messages/AccountMessages.h"
#include "session/MessageRows.h"
#include "state/chat/NetworkClientChatService.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

namespace
{
void RelayToChat(const auto &message)
{
    if (auto &chat = NetworkClientChatService::Instance(); chat.IsConnected())
        chat.SendData(message);
}
} // namespace

void RegisterChatRows()
{
    MessageRows::Add<ReceiveBlockedPlayersMessage>([](const auto &message) {
        Popups::HideLoading();
        PlayerData::Instance().Blocks.ProcessInitialBlockedPlayersRequest(message);
    });
    MessageRows::Add<BlockPlayerMessage>([](const auto &message) {
        Popups::HideLoading();
        PlayerData::Instance().Blocks.BlockPlayer(message.Username);
        RelayToChat(ChatboxBlockMessage{.PlayerToBlock = message.Username});
    });
    MessageRows::Add<UnblockPlayerMessage>([](const auto &message) {
        Popups::HideLoading();
        PlayerData::Instance().Blocks.UnblockPlayer(message.Username);
        RelayToChat(ChatboxUnblockMessage{.PlayerToUnblock = message.Username});
    });
}
