#pragma once

#include "server/console/Console.h"
#include "server/raids/RaidRun.h"

/// All running raids. `RaidLobbies` decides who is in a party, and when its raid starts.
class RaidRuns
{
public:
    double Speed = 1; ///< for tests; 2 halves all waiting times

    RaidRuns(GameServer &gameServer, ClanCups &cups, Random &random, Console &console);

    /// Starts a raid for these players, of whom the first is the leader. Ends their current activities.
    void Begin(const std::vector<Player *> &party, RaidType type);
    /// Returns `nullptr` if the player is not in a raid.
    RaidRun *FindByPlayer(const Player &player);
    bool IsInRun(const Player &player) { return FindByPlayer(player) != nullptr; }
    /// Removes the player from the raid. The caller notifies the other members.
    void Leave(const Player &player);

private:
    void AddRaidHandlers(GameServer &gameServer);
    std::string Execute(std::istream &arguments, Console &console);

    GameServer &gameServer;
    ClanCups &cups;
    Random &random;
    std::vector<std::unique_ptr<RaidRun>> runs;
    Subscription signOuts;
};
