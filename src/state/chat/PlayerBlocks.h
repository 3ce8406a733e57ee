#pragma once

#include <set>
#include <string>

#include "base/Event.h"

struct ReceiveBlockedPlayersMessage;

/// Whom the player has blocked. He asks the game server, whose answers change the list.
class PlayerBlocks
{
public:
    static inline Event<const std::string &> OnPlayerBlocked;
    static inline Event<const std::string &> OnPlayerUnblocked;
    static inline Event<> OnBlockedPlayersReceived;

    /// Empty until the server has been asked for it.
    std::set<std::string> BlockedPlayers;

    /// Behind the loading popup, and only the first time.
    void RequestBlockedPlayers();
    void SendBlockRequestToServer(const std::string &username) const;
    void SendUnblockPlayerRequestToServer(const std::string &username) const;

    // The server's answers
    void ProcessInitialBlockedPlayersRequest(const ReceiveBlockedPlayersMessage &message);
    void BlockPlayer(const std::string &username);
    void UnblockPlayer(const std::string &username);

private:
    bool wasRequested = false;
};
