#pragma once

#include "server/companions/Companions.h"
#include "server/console/Console.h"
#include "server/raids/OpenRaidLobbies.h"

/// The companions as partners for a raid, until it begins and after it. They come when they are invited, get
/// ready and start what they lead; without a real player among them they part. Unasked, one keeps a lobby
/// open.
class RaidCompanions
{
public:
    RaidCompanions(Companions &companions, Console &console, Parties &parties, OpenRaidLobbies &lobbies);

private:
    void ComeAlong();
    void Lead();
    void GetReady(Companion &member);
    void PartWithoutPlayers(Companion &companion);
    void StartIfReady(Companion &leader);
    void KeepLobbyOpen(Companion &keeper, RaidType type);
    std::string Obey(Companion &companion, std::istream &words);
    std::string Invite(Companion &companion, const Player &invited, std::istream &words);

    Companions &companions;
    Console &console;
    Parties &parties;
    /// The raid for which the open lobby is; none while nobody keeps one.
    std::optional<RaidType> kept;
    Subscriptions subscriptions;
};
