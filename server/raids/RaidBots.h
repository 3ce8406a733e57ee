#pragma once

#include "server/bots/Bots.h"
#include "server/console/Console.h"
#include "server/raids/OpenRaidLobbies.h"

/// Lets bots take part in raid lobbies. They accept invitations, get ready, start the raids that they lead,
/// and leave a party without real players. One bot always keeps a lobby open.
class RaidBots
{
public:
    RaidBots(Bots &bots, Console &console, Parties &parties, OpenRaidLobbies &lobbies);

private:
    void AddMemberReactions();
    void AddLeaderReactions();
    void GetReady(Bot &member);
    void LeaveIfOnlyBots(Bot &bot);
    void StartIfReady(Bot &leader);
    void KeepLobbyOpen(Bot &keeper, RaidType type);
    std::string Execute(Bot &bot, std::istream &arguments);
    std::string Invite(Bot &bot, const Player &invited, std::istream &arguments);

    Bots &bots;
    Console &console;
    Parties &parties;
    /// The type of raid for which a bot keeps a lobby open. Empty until there is one.
    std::optional<RaidType> openLobbyType;
    Subscriptions subscriptions;
};
