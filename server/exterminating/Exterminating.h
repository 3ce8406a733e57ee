#pragma once

#include "data/exterminating/ExterminatingDatabase.h"
#include "server/combat/Fights.h"

/// The exterminating skill: assigns monsters to players, counts the kills, gives points for them, and sells
/// what the points can buy.
class Exterminating
{
public:
    Exterminating(GameServer &gameServer, OfflineCatchUp &offlineCatchUp, Fights &fights, Random &random);

    /// Counts a kill that `fighters` players share. The player's client has already been notified of the
    /// kill.
    void CountKill(Player &player, const JobTask &monster, int fighters);

private:
    void Assign(GameServer::Session &session, const GetExterminatingAssignmentMessage &request);
    /// Chooses a random monster from the expert's list. Returns `std::nullopt` if the list has none for the
    /// player's level. With `previousMonster`, only considers monsters that can follow that one in the same
    /// fight.
    std::optional<ActiveExterminatingAssignment> RollAssignment(const Player &player,
                                                                const ExterminatingExpert &expert,
                                                                const JobTask *previousMonster = nullptr);
    void Complete(Player &player, const JobTask &monster);

    GameServer &gameServer;
    Fights &fights;
    Random &random;
    Subscriptions subscriptions;
};
