#pragma once

#include "server/bots/Bots.h"
#include "server/combat/OpenLobbies.h"
#include "server/console/Console.h"

/// The companions as partners for a group fight. They come when they are invited, get ready and start what
/// they lead; without a real player among them they part. Unasked, one keeps a lobby open.
class GroupBots
{
public:
    GroupBots(Bots &bots, Console &console, Parties &parties, OpenLobbies &lobbies);

private:
    void ComeAlong();
    void Lead();
    void PartWithoutPlayers(Bot &bot);
    void StartIfReady(Bot &leader);
    void KeepLobbyOpen(Bot &keeper);
    std::string Execute(Bot &bot, std::istream &words);
    std::string Invite(Bot &bot, const Player &invited, std::istream &words);

    Bots &bots;
    Console &console;
    Parties &parties;
    Subscription openings;
};
