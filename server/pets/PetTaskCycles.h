#pragma once

#include "messages/TaskMessages.h"
#include "server/Player.h"

class Random;
struct JobTask;

/// The rules for the task of a player's pet, both online and offline.
namespace PetTaskCycles
{
struct Cycle {
    PetCompletedTaskMessage Report;
    bool RewardFits = true; ///< if false, the task has ended, and this cycle costs nothing
};

/// Returns the pet's task, or `nullptr` if there is none that can continue.
const JobTask *FindActiveTask(const Player &player);
/// Completes one cycle of the task.
Cycle Complete(Player &player, const JobTask &task, Random &random);

/// Continues the pet's task for the player's offline time, up to `maxCycles` cycles. Reports the received
/// items in the login data (`snapshot`). The client adds them to the inventory.
void CatchUp(Player &player, double maxCycles, Random &random, LoginDataMessage &snapshot);
} // namespace PetTaskCycles
