#include "server/chat/Blocks.h"

namespace
{
void Add(std::vector<std::string> &list, const std::string &username)
{
    if (std::ranges::count(list, username) == 0)
        list.push_back(username);
}

std::optional<ErrorType> FindBlockError(const Player &player, const Player *other)
{
    if (!other)
        return ErrorType::PlayerNotFound;
    if (other == &player)
        return ErrorType::GenericFailure;
    if (player.Chat.HasBlocked(other->Username))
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
        auto &own = session.Player->Chat;
        const auto *other = players.Find(request.Username);
        if (const auto error = FindBlockError(*session.Player, other))
            return gameServer.Send(session, ErrorMessage{.Error = *error});
        Add(own.Blocked, other->Username);
        if (request.BlockInChatToo)
            Add(own.BlockedInChat, other->Username);
        gameServer.Send(session, BlockPlayerMessage{.Username = other->Username,
                                                    .BlockInChatToo = request.BlockInChatToo});
    });
    gameServer.Handle<UnblockPlayerMessage>([&](auto &session, const auto &request) {
        auto &own = session.Player->Chat;
        const auto *other = players.Find(request.Username);
        if (!other)
            return gameServer.Send(session, ErrorMessage{.Error = ErrorType::PlayerNotFound});
        if (std::erase(own.Blocked, other->Username) == 0)
            return gameServer.Send(session, ErrorMessage{.Error = ErrorType::PlayerNotBlocked});
        if (request.UnblockInChatToo)
            std::erase(own.BlockedInChat, other->Username);
        gameServer.Send(session, UnblockPlayerMessage{.Username = other->Username,
                                                      .UnblockInChatToo = request.UnblockInChatToo});
    });
    chat.Handle<ChatboxBlockMessage>([&players](Player &player, const auto &request) {
        if (const auto *other = players.Find(request.PlayerToBlock); other && other != &player)
            Add(player.Chat.BlockedInChat, other->Username);
    });
    chat.Handle<ChatboxUnblockMessage>([&](Player &player, const auto &request) {
        const auto *other = players.Find(request.PlayerToUnblock);
        std::erase(player.Chat.BlockedInChat, other ? other->Username : request.PlayerToUnblock);
        chat.Notify(player, request);
    });
}
