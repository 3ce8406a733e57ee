#pragma once

#include <set>
#include <string>

#include "base/Event.h"

struct ReceiveBlockedPlayersMessage;

/// The players whom the local player has blocked. A request changes the list only when the game server
/// confirms it.
class PlayerBlocks
{
public:
    static inline Event<const std::string &> OnPlayerBlocked;
    static inline Event<const std::string &> OnPlayerUnblocked;
    static inline Event<> OnBlockedPlayersReceived;

    /// The usernames. Empty until the server has sent the list.
    std::set<std::string> BlockedPlayers;

    /// Requests the list and shows the loading popup until it arrives. Does nothing after the first call.
    void RequestBlockedPlayers();
    void SendBlockRequestToServer(const std::string &username) const;
    void SendUnblockPlayerRequestToServer(const std::string &username) const;

    // Handlers for the server's messages
    void ProcessInitialBlockedPlayersRequest(const ReceiveBlockedPlayersMessage &message);
    void BlockPlayer(const std::string &username);
    void UnblockPlayer(const std::string &username);

private:
    bool wasRequested = false;
};
