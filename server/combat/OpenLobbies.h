#pragma once

#include "server/combat/CombatGroups.h"

/// The lobbies that their leaders have opened to everybody: who finds them, and who asks to come in.
class OpenLobbies
{
public:
    /// After each call: from then on a lobby is listed for a while.
    Event<const CombatGroup &> OnOpened;

    OpenLobbies(GameServer &gameServer, Parties &parties, Players &players, CombatGroups &groups);

private:
    /// Null unless he leads a group.
    CombatGroup *FindLedBy(const Player &leader);
    std::vector<OpenCombatLobby> List(int zoneId);
    bool Apply(Player &applicant, const ApplyToCombatLobbyMessage &request);
    void Accept(GameServer::Session &session, const std::string &username);

    GameServer &gameServer;
    Parties &parties;
    Players &players;
    CombatGroups &groups;
};
