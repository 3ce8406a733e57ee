#pragma once

#include <set>
#include <string>

#include "base/Event.h"

struct ReceiveBlockedPlayersMessage;

/// The players whom the player has blocked. The list changes when the game server confirms a request.
class PlayerBlocks
{
public:
    static inline Event<const std::string &> OnPlayerBlocked;
    static inline Event<const std::string &> OnPlayerUnblocked;
    static inline Event<> OnBlockedPlayersReceived;

    /// Empty until the server has sent the list.
    std::set<std::string> BlockedPlayers;

    /// Sends the request only the first time, and shows the loading popup until the server responds.
    void RequestBlockedPlayers();
    void SendBlockRequestToServer(const std::string &username) const;
    void SendUnblockPlayerRequestToServer(const std::string &username) const;

    // Changes confirmed by the server
    void ProcessInitialBlockedPlayersRequest(const ReceiveBlockedPlayersMessage &message);
    void BlockPlayer(const std::string &username);
    void UnblockPlayer(const std::string &username);

private:
    bool wasRequested = false;
};
