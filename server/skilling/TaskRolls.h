#pragma once

#include "data/skilling/TaskCompletion.h"
#include "server/Player.h"

class Random;

/// How one attempt at plundering ends.
struct PlunderOutcome {
    bool Succeeds = false;
    int ItemId = EnemyLoot::Nothing;
    int ItemAmount = 0;
};

/// What chance decides about a player's tasks.
namespace TaskRolls
{
/// Adds what his upgrades, his things and his potion may bring to a cycle.
void Roll(TaskCompletion &completion, const Player &player, Random &random);
/// The chance is in percent.
PlunderOutcome RollPlunder(const JobTask &task, float chance, Random &random);
} // namespace TaskRolls
