#pragma once

#include "server/combat/CombatGroups.h"

/// Group lobbies that are open to all players: lists them, and handles the applications to join.
class OpenLobbies
{
public:
    /// Raised each time a leader opens a lobby, which is then listed for a while.
    Event<const CombatGroup &> OnOpened;

    OpenLobbies(GameServer &gameServer, Parties &parties, Players &players, CombatGroups &groups);

private:
    /// Returns `nullptr` if the player does not lead a group.
    CombatGroup *FindLedBy(const Player &leader);
    std::vector<OpenCombatLobby> List(int zoneId);
    bool Apply(Player &applicant, const ApplyToCombatLobbyMessage &request);
    void Accept(GameServer::Session &session, const std::string &username);

    GameServer &gameServer;
    Parties &parties;
    Players &players;
    CombatGroups &groups;
};
