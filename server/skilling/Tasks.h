#pragma once

#include <map>
#include <set>

#include "base/Subscriptions.h"
#include "engine/RoutineSlot.h"
#include "server/account/OfflineCatchUp.h"
#include "server/skilling/TaskRolls.h"

/// Runs the players' skilling tasks cycle by cycle, and makes up for their time away when they come back.
class Tasks
{
public:
    /// A player finishes a cycle, here or while he was away. What it brings is booked right after.
    Event<Player &, const TaskCompletion &> OnCompletion;
    /// All of it is booked, and his client has been told. A plunder that failed is no completion. Whoever
    /// follows it may let him go on with another task.
    Event<Player &, const JobTask &> OnCompleted;

    // For tests
    double Speed = 1;                               ///< 2 halves every cycle
    TaskUpgradeInteraction UpgradeInteraction = {}; ///< happens in every cycle, like the next
    TaskPotionInteraction PotionInteraction = {};
    std::optional<::PlunderOutcome> PlunderOutcome; ///< of every attempt, in place of chance

    Tasks(GameServer &gameServer, SignIn &signIn, OfflineCatchUp &offlineCatchUp, Random &random);

    /// What a request to start a task does. False when he may not, of which he is told.
    bool Start(GameServer::Session &session, PlayerTask wanted);
    /// Lets him go on with another task, which he has not asked for now. False, and no change, when he may
    /// not.
    bool Change(Player &player, const PlayerTask &wanted);
    /// The same for one that he has left for something else. If he cannot go on with it, he rests, and his
    /// client says what it lacks.
    void ResumePrevious(Player &player, const PlayerTask &left);
    /// He rests from now on.
    void Stop(Player &player);
    /// While he takes part in something that ends by itself. His client knows both without a word.
    void Pause(Player &player) { running.erase(&player); }
    /// Nothing for somebody who is away: he makes up for it.
    void Continue(Player &player);

private:
    void Begin(Player &player, const PlayerTask &task);
    void CatchUp(Player &player, double seconds, LoginDataMessage &snapshot);
    void Resume(Player &player, LoginDataMessage &snapshot);
    void Run(Player &player);
    Routine<> RunCycles(Player &player);
    void Complete(Player &player, const JobTask &task);
    void Plunder(Player &player, const JobTask &task);
    void Book(Player &player, const TaskCompletion &completion);
    double CycleSeconds(const Player &player, const JobTask &task) const;

    GameServer &gameServer;
    Random &random;
    std::map<const Player *, RoutineSlot> running;
    std::set<const Player *> ledOnAway; ///< to another task, and not yet dressed for it
    Subscriptions subscriptions;
};
