#pragma once

#include "server/console/Console.h"
#include "server/raids/RaidRun.h"

/// All raids that run. Who is in a party, and when it goes in, is decided elsewhere.
class RaidRuns
{
public:
    double Speed = 1; ///< for tests: 2 halves every wait

    RaidRuns(GameServer &gameServer, ClanCups &cups, RewardDelivery &rewardDelivery, Random &random,
             Console &console);

    /// The leader first. Whatever they did before ends.
    void Begin(const std::vector<Player *> &party, RaidType type);
    /// Null while he raids not.
    RaidRun *FindByPlayer(const Player &player);
    bool IsInRun(const Player &player) { return FindByPlayer(player) != nullptr; }
    /// He is out of his party. The others are told elsewhere.
    void Leave(const Player &player);

private:
    void AddRaidersHandlers(GameServer &gameServer);
    std::string Execute(std::istream &words, Console &console);

    GameServer &gameServer;
    ClanCups &cups;
    RewardDelivery &rewardDelivery;
    Random &random;
    std::vector<std::unique_ptr<RaidRun>> runs;
    Subscription signOuts;
};
