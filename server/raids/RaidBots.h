#pragma once

#include "server/bots/Bots.h"
#include "server/console/Console.h"
#include "server/raids/OpenRaidLobbies.h"

/// The companions as partners for a raid, until it begins and after it. They come when they are invited, get
/// ready and start what they lead; without a real player among them they part. Unasked, one keeps a lobby
/// open.
class RaidBots
{
public:
    RaidBots(Bots &bots, Console &console, Parties &parties, OpenRaidLobbies &lobbies);

private:
    void ComeAlong();
    void Lead();
    void GetReady(Bot &member);
    void PartWithoutPlayers(Bot &bot);
    void StartIfReady(Bot &leader);
    void KeepLobbyOpen(Bot &keeper, RaidType type);
    std::string Execute(Bot &bot, std::istream &words);
    std::string Invite(Bot &bot, const Player &invited, std::istream &words);

    Bots &bots;
    Console &console;
    Parties &parties;
    /// The raid for which the open lobby is; none while nobody keeps one.
    std::optional<RaidType> kept;
    Subscriptions subscriptions;
};
