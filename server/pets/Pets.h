#pragma once

#include "server/console/Console.h"
#include "server/skilling/Tasks.h"

class Random;
struct StartPetTaskMessage;

/// The players' pets: one of each player's works beside him, also while he is away, and the one that he wears
/// can grow into its next tier.
class Pets
{
public:
    /// After the tasks, whose time away comes first. Pets keep their speed, too.
    Pets(GameServer &gameServer, SignIn &signIn, OfflineCatchUp &offlineCatchUp, const Tasks &tasks,
         Random &random, Console &console);

private:
    void Start(const GameServer::Session &session, const StartPetTaskMessage &wanted);
    void Upgrade(const GameServer::Session &session);
    void CatchUp(Player &player, double seconds, LoginDataMessage &snapshot);
    void Resume(Player &player, LoginDataMessage &snapshot);
    Routine<> RunCycles(Player &player);
    double CycleSeconds(const JobTask &task) const;
    std::string SetLevel(Player &player, std::istream &words);

    GameServer &gameServer;
    const Tasks &tasks;
    Random &random;
    std::map<const Player *, RoutineSlot> running;
    Subscriptions subscriptions;
};
