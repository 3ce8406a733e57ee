#include "server/party/Parties.h"

#include <algorithm>

#include "server/combat/BossKeys.h"

Parties::Parties(GameServer &gameServer)
    : signOuts(gameServer.OnSignedOut.Subscribe([this](Player &player) { Leave(player); }))
{
}

void Parties::Join(Party &party, Player &player)
{
    Leave(player);
    party.Invited.erase(&player);
    party.Applicants.erase(&player);
    party.Members.push_back({&player});
    OnJoined(party, player);
}

void Parties::Leave(Player &player)
{
    auto *party = FindByPlayer(player);
    if (!party)
        return;
    std::erase_if(party->Members, [&](const auto &member) { return member.Player == &player; });
    OnLeft(*party, player);
    if (party->Members.empty())
        std::erase_if(all, [party](const auto &other) { return other.get() == party; });
}

std::vector<Player *> Parties::PrepareStart(Party &party, const Player &initiator)
{
    for (auto *player : party.Players())
        if (player != &initiator && BossKeys::IsInFightWithKey(*player))
            Leave(*player);
    return party.Players();
}
