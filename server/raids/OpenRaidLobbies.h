#pragma once

#include "server/raids/RaidLobbies.h"

/// The raids' lobbies that their leaders have opened to everybody: who finds them, and who asks to come in.
class OpenRaidLobbies
{
public:
    /// After each call: from then on a lobby is listed for a while.
    Event<const RaidParty &> OnOpened;
    /// Somebody looks for a lobby of that raid. What is opened now is listed already.
    Event<RaidType> OnSought;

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
