#pragma once

#include <map>

#include "base/Subscriptions.h"
#include "engine/RoutineSlot.h"
#include "server/account/TimeAway.h"
#include "server/skilling/Luck.h"

/// Runs the players' skilling tasks cycle by cycle, and makes up for their time away when they come back.
class Tasks
{
public:
    /// A player who is here finishes a cycle. What it brings is booked right after.
    Event<Player &, const TaskCompletion &> OnCompletion;

    // For tests
    double Speed = 1; ///< 2 halves every cycle
    TaskUpgradeInteraction UpgradeInteraction =
        {}; ///< happens in every cycle of a player who is here, like the next
    TaskPotionInteraction PotionInteraction = {};
    std::optional<::PlunderOutcome> PlunderOutcome; ///< of every attempt, in place of chance

    Tasks(GameLink &link, SignIn &signIn, TimeAway &timeAway, Random &random);

private:
    void Start(GameLink::Session &session, PlayerTask wanted);
    void CatchUp(Player &player, double seconds, LoginDataMessage &snapshot) const;
    void Resume(Player &player, LoginDataMessage &snapshot);
    void Run(Player &player);
    Routine<> RunCycles(Player &player);
    void Complete(Player &player, const JobTask &task);
    void Plunder(Player &player, const JobTask &task);
    void Book(Player &player, const TaskCompletion &completion);
    double CycleSeconds(const Player &player, const JobTask &task) const;

    GameLink &link;
    Random &random;
    std::map<const Player *, RoutineSlot> running;
    Subscriptions subscriptions;
};
