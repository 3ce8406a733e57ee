#pragma once

#include "server/bots/Bots.h"
#include "server/combat/OpenLobbies.h"
#include "server/console/Console.h"

/// Lets bots take part in group fights. They accept invitations, get ready, start the fights that they lead,
/// and leave a group without real players. One bot always keeps a lobby open.
class GroupBots
{
public:
    GroupBots(Bots &bots, Console &console, Parties &parties, OpenLobbies &lobbies);

private:
    void AddMemberReactions();
    void AddLeaderReactions();
    void LeaveIfOnlyBots(Bot &bot);
    void StartIfReady(Bot &leader);
    void KeepLobbyOpen(Bot &keeper);
    std::string Execute(Bot &bot, std::istream &arguments);
    std::string Invite(Bot &bot, const Player &invited, std::istream &arguments);

    Bots &bots;
    Console &console;
    Parties &parties;
    Subscription openedLobbies;
};
