#pragma once

#include "data/skilling/TaskCompletion.h"
#include "server/Player.h"

/// What holds for a player's task whether he is here or away.
namespace Work
{
/// For one completion. Only an item's own stack pays, since only that is taken from.
bool CanPayFor(const Player &player, const JobTask &task);
/// For its product.
bool HasRoomFor(const Player &player, const JobTask &task);
/// His task; null when he has none that can go on.
const JobTask *FindWorkableTask(const Player &player);

/// What the next cycle of that task brings him when nothing special happens.
TaskCompletion NextCompletion(const Player &player, const JobTask &task);
/// Gives him what it brings, and takes what it costs, in the client's order.
void Book(Player &player, const TaskCompletion &completion);
} // namespace Work
