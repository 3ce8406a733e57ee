#include "server/chat/Blocks.h"

namespace
{
void Add(std::vector<std::string> &list, const std::string &username)
{
    if (std::ranges::count(list, username) == 0)
        list.push_back(username);
}

std::optional<ErrorType> FindBlockError(const Player &player, const Player *target)
{
    if (!target)
        return ErrorType::PlayerNotFound;
    if (target == &player)
        return ErrorType::GenericFailure;
    if (player.Chat.HasBlocked(target->Username))
        return ErrorType::PlayerAlreadyBlocked;
    return {};
}
} // namespace

void AddBlockHandlers(GameServer &gameServer, ChatServer &chat, Players &players)
{
    gameServer.Handle<RequestBlockedPlayersMessage>([&gameServer](auto &session, const auto &) {
        gameServer.Send(session,
                        ReceiveBlockedPlayersMessage{.BlockedPlayers = session.Player->Chat.Blocked});
    });
    gameServer.Handle<BlockPlayerMessage>([&](auto &session, const auto &request) {
        auto &playerChat = session.Player->Chat;
        const auto *target = players.Find(request.Username);
        if (const auto error = FindBlockError(*session.Player, target))
            return gameServer.Send(session, ErrorMessage{.Error = *error});
        Add(playerChat.Blocked, target->Username);
        if (request.BlockInChatToo)
            Add(playerChat.BlockedInChat, target->Username);
        gameServer.Send(session, BlockPlayerMessage{.Username = target->Username,
                                                    .BlockInChatToo = request.BlockInChatToo});
    });
    gameServer.Handle<UnblockPlayerMessage>([&](auto &session, const auto &request) {
        auto &playerChat = session.Player->Chat;
        const auto *target = players.Find(request.Username);
        if (!target)
            return gameServer.Send(session, ErrorMessage{.Error = ErrorType::PlayerNotFound});
        if (std::erase(playerChat.Blocked, target->Username) == 0)
            return gameServer.Send(session, ErrorMessage{.Error = ErrorType::PlayerNotBlocked});
        if (request.UnblockInChatToo)
            std::erase(playerChat.BlockedInChat, target->Username);
        gameServer.Send(session, UnblockPlayerMessage{.Username = target->Username,
                                                      .UnblockInChatToo = request.UnblockInChatToo});
    });
    chat.Handle<ChatboxBlockMessage>([&players](Player &player, const auto &request) {
        if (const auto *target = players.Find(request.PlayerToBlock); target && target != &player)
            Add(player.Chat.BlockedInChat, target->Username);
    });
    chat.Handle<ChatboxUnblockMessage>([&](Player &player, const auto &request) {
        const auto *target = players.Find(request.PlayerToUnblock);
        std::erase(player.Chat.BlockedInChat, target ? target->Username : request.PlayerToUnblock);
        chat.Notify(player, request);
    });
}
