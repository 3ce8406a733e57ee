#pragma once

#include "server/combat/OpenLobbies.h"
#include "server/companions/Companions.h"
#include "server/console/Console.h"

/// The companions as partners for a group fight. They come when they are invited, get ready and start what
/// they lead; without a real player among them they part. Unasked, one keeps a lobby open.
class GroupCompanions
{
public:
    GroupCompanions(Companions &companions, Console &console, Parties &parties, OpenLobbies &lobbies);

private:
    void ComeAlong();
    void Lead();
    void PartWithoutPlayers(Companion &companion);
    void StartIfReady(Companion &leader);
    void KeepLobbyOpen(Companion &keeper);
    std::string Obey(Companion &companion, std::istream &words);
    std::string Invite(Companion &companion, const Player &invited, std::istream &words);

    Companions &companions;
    Console &console;
    Parties &parties;
    Subscription openings;
};
