#pragma once

#include <map>
#include <set>

#include "base/Subscriptions.h"
#include "engine/SingleRoutine.h"
#include "server/account/OfflineCatchUp.h"
#include "server/skilling/TaskRolls.h"

/// Runs the players' skilling tasks cycle by cycle, and calculates their offline progress at sign-in.
class Tasks
{
public:
    /// Raised when a player has finished a cycle, also for offline progress. The results are applied right
    /// after it.
    Event<Player &, const TaskCompletion &> OnCycleFinished;
    /// Raised after the results of a cycle were applied and the client was notified. Not raised after a
    /// failed attempt at plundering. Subscribers may start another task.
    Event<Player &, const JobTask &> OnCycleApplied;

    double Speed = 1; ///< for tests; 2 halves the duration of every cycle
    // For tests: the effects of upgrades and potions in every cycle, instead of random ones.
    TaskUpgradeInteraction FixedUpgradeEffect = {};
    TaskPotionInteraction FixedPotionEffect = {};
    /// For tests: the result of every attempt at plundering, instead of a random one.
    std::optional<::PlunderOutcome> PlunderOutcome;

    Tasks(GameServer &gameServer, SignIn &signIn, OfflineCatchUp &offlineCatchUp, Random &random);

    /// Starts a task for a player's request. If that is not possible, sends an error and returns false.
    bool Start(GameServer::Session &session, PlayerTask task);
    /// Switches to another task without a request of the player. Returns false, without any change, if that
    /// is not possible.
    bool Change(Player &player, const PlayerTask &task);
    /// Resumes a task that the player has left for another activity. If the task cannot continue, the player
    /// is idle, and the client shows what is missing.
    void ResumePrevious(Player &player, const PlayerTask &previous);
    /// Ends the task, so that the player is idle.
    void Stop(Player &player);
    /// Pauses the task while the player takes part in an event. The client is not notified, because it pauses
    /// and continues the task itself.
    void Pause(Player &player) { running.erase(&player); }
    /// Continues a task after `Pause`. Does nothing for players who are offline, because they get offline
    /// progress.
    void Continue(Player &player);

private:
    void Begin(Player &player, const PlayerTask &task);
    void CatchUp(Player &player, double seconds, LoginDataMessage &snapshot);
    /// Continues the player's task after the sign-in.
    void ResumeAfterSignIn(Player &player, LoginDataMessage &snapshot);
    void Run(Player &player);
    Routine<> RunCycles(Player &player);
    void Complete(Player &player, const JobTask &task);
    void Plunder(Player &player, const JobTask &task);
    void Apply(Player &player, const TaskCompletion &completion);
    double CycleSeconds(const Player &player, const JobTask &task) const;

    GameServer &gameServer;
    Random &random;
    std::map<const Player *, SingleRoutine> running;
    /// Players whose task has changed during their offline time, because a quest was completed. The loadout
    /// for the new task is equipped after the sign-in.
    std::set<const Player *> switchedOffline;
    Subscriptions subscriptions;
};
