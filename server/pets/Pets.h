#pragma once

#include "server/console/Console.h"
#include "server/skilling/Tasks.h"

class Random;
struct StartPetTaskMessage;

/// The players' pets. One pet of each player can work on a task, also while the player is offline. The
/// equipped pet can be upgraded to its next tier.
class Pets
{
public:
    /// Create this after `tasks`, so that offline progress is calculated for the player's task first, and
    /// then for the pet. `tasks.Speed` also applies to pets.
    Pets(GameServer &gameServer, SignIn &signIn, OfflineCatchUp &offlineCatchUp, const Tasks &tasks,
         Random &random, Console &console);

private:
    void Start(const GameServer::Session &session, const StartPetTaskMessage &request);
    void Upgrade(const GameServer::Session &session);
    void CatchUp(Player &player, double seconds, LoginDataMessage &snapshot);
    void Resume(Player &player, LoginDataMessage &snapshot);
    Routine<> RunCycles(Player &player);
    double CycleSeconds(const JobTask &task) const;
    std::string SetLevel(Player &player, std::istream &arguments);

    GameServer &gameServer;
    const Tasks &tasks;
    Random &random;
    std::map<const Player *, SingleRoutine> running;
    Subscriptions subscriptions;
};
