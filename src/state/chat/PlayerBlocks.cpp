/*
 * Sends block and unblock requests to the game server and applies its answers to BlockedPlayers.
 * The send methods are const and leave the list alone; BlockPlayer and UnblockPlayer change it and
 * then notify listeners. Each request also says whether the game server has to pass the change on
 * to the chat server.
 */
#include "state/chat/PlayerBlocks.h"

#include <algorithm>

#include "base/Log.h"
#include "base/Utf8.h"
#include "session/NetworkClient.h"
#include "state/chat/NetworkClientChatService.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

namespace
{
/// Whether there is no chat connection. Then the game server forwards changes of the block list to the chat
/// server.
bool IsChatDisconnected()
{
    // Also true while the client is still connecting or authenticating, because the chat server
    // ignores its messages until then.
    return !NetworkClientChatService::Instance().IsConnected();
}
} // namespace

void PlayerBlocks::RequestBlockedPlayers()
{
    if (std::exchange(wasRequested, true))
        return;
    Log::Info("Requesting blocked players");
    NetworkClient::SendAndWait(RequestBlockedPlayersMessage());
}

void PlayerBlocks::SendBlockRequestToServer(const std::string &username) const
{
    if (PlayerData::IsOwnNameAsTyped(username))
        return Popups::ShowError("you_cant_do_that");
    // Compares with IsSameName instead of looking up the set, which would find only exactly equal
    // strings.
    if (std::ranges::any_of(BlockedPlayers,
                            [&](const std::string &blocked) { return Utf8::IsSameName(blocked, username); }))
        return Popups::ShowError("player_already_blocked");
    NetworkClient::SendAndWait(
        BlockPlayerMessage{.Username = username, .BlockInChatToo = IsChatDisconnected()});
}

void PlayerBlocks::SendUnblockPlayerRequestToServer(const std::string &username) const
{
    if (PlayerData::IsOwnNameAsTyped(username))
        return Popups::ShowError("you_cant_do_that");
    NetworkClient::SendData(
        UnblockPlayerMessage{.Username = username, .UnblockInChatToo = IsChatDisconnected()});
}

void PlayerBlocks::ProcessInitialBlockedPlayersRequest(const ReceiveBlockedPlayersMessage &message)
{
    // Merges into the set, so names that were blocked before the list arrived stay, and duplicates
    // have no effect.
    BlockedPlayers.insert(message.BlockedPlayers.begin(), message.BlockedPlayers.end());
    OnBlockedPlayersReceived();
}

void PlayerBlocks::BlockPlayer(const std::string &username)
{
    Popups::ShowSuccess("you_blocked_player", {username});
    // The list changes before the event, so listeners already see the new entry.
    BlockedPlayers.insert(username);
    OnPlayerBlocked(username);
    Log::Info("Blocked player: " + username);
}

void PlayerBlocks::UnblockPlayer(const std::string &username)
{
    Popups::ShowSuccess("you_unblocked_player", {username});
    BlockedPlayers.erase(username);
    OnPlayerUnblocked(username);
    Log::Info("Unblocked player: " + username);
}
