#pragma once

#include "server/raids/RaidLobbies.h"

/// Raid lobbies that are open to all players: lists them, and handles the applications to join.
class OpenRaidLobbies
{
public:
    /// Raised each time a leader opens a lobby, which is then listed for a while.
    Event<const RaidParty &> OnOpened;
    /// Raised when a player requests the open lobbies of a raid, before they are listed. So subscribers can
    /// still open one.
    Event<RaidType> OnLobbiesRequested;

    OpenRaidLobbies(GameServer &gameServer, Parties &parties, Players &players, RaidLobbies &lobbies);

private:
    std::vector<OpenRaidLobby> List(RaidType type);
    bool Apply(Player &applicant, const std::string &leaderName);
    std::optional<ErrorType> Accept(GameServer::Session &session, const std::string &username);

    GameServer &gameServer;
    Parties &parties;
    Players &players;
    RaidLobbies &lobbies;
};
