#pragma once

#include "data/skilling/TaskCompletion.h"
#include "server/Player.h"

/// The rules for a player's task, both online and offline.
namespace TaskCycles
{
/// Returns whether the inventory contains the materials for one cycle. Equipped items, and items with a
/// changed appearance, do not count, because tasks do not use them up.
bool CanPayFor(const Player &player, const JobTask &task);
/// Returns whether the inventory has room for the task's product.
bool HasRoomFor(const Player &player, const JobTask &task);
/// Returns the player's task, or `nullptr` if there is none that can continue.
const JobTask *FindActiveTask(const Player &player);

/// Returns the results of the next cycle without random effects.
TaskCompletion NextCompletion(const Player &player, const JobTask &task);
/// Applies the results and the costs of a cycle in the same order as the client, so that all items get the
/// same slots.
void Apply(Player &player, const TaskCompletion &completion);
} // namespace TaskCycles
