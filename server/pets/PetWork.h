#pragma once

#include "messages/TaskMessages.h"
#include "server/Player.h"

class Random;
struct JobTask;

/// What holds for the work of a player's pet whether he is here or away.
namespace PetWork
{
struct Cycle {
    PetCompletedTaskMessage Report;
    bool RewardFits = true; ///< if not, the work is over, and cost nothing
};

/// The task of his pet; null when there is none that can go on.
const JobTask *FindWorkableTask(const Player &player);
/// Does one cycle of it.
Cycle Complete(Player &player, const JobTask &task, Random &random);

/// Lets his pet make up for as many cycles as his time away had room for, and reports them in the snapshot,
/// whose inventory stays as it was.
void CatchUp(Player &player, double cyclesInTime, Random &random, LoginDataMessage &snapshot);
} // namespace PetWork
