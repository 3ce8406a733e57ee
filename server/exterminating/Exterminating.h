#pragma once

#include "data/exterminating/ExterminatingDatabase.h"
#include "server/combat/Fights.h"

/// Sends players after monsters, counts and pays for the kills, and sells what the points buy.
class Exterminating
{
public:
    Exterminating(GameServer &gameServer, OfflineCatchUp &offlineCatchUp, Fights &fights, Random &random);

    /// One of so many fighters has a share in a kill, and his client knows it.
    void CountKill(Player &player, const JobTask &monster, int fighters);

private:
    void Assign(GameServer::Session &session, const GetExterminatingAssignmentMessage &request);
    /// None when the expert has no monster for him, or none against which he may go on from that one.
    std::optional<ActiveExterminatingAssignment> Roll(const Player &player, const ExterminatingExpert &expert,
                                                      const JobTask *goesOnFrom = nullptr);
    void Complete(Player &player, const JobTask &monster);

    GameServer &gameServer;
    Fights &fights;
    Random &random;
    Subscriptions subscriptions;
};
