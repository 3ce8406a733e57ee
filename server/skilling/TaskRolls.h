#pragma once

#include "data/skilling/TaskCompletion.h"
#include "server/Player.h"

class Random;

/// The result of one attempt at plundering.
struct PlunderOutcome {
    bool Succeeds = false;
    int ItemId = EnemyLoot::Nothing;
    int ItemAmount = 0;
};

/// Random effects of a player's tasks.
namespace TaskRolls
{
/// Rolls the extra effects that the player's upgrades, items and potions can have in a cycle.
void Roll(TaskCompletion &completion, const Player &player, Random &random);
/// Rolls the result of an attempt at plundering. `chance` is in percent.
PlunderOutcome RollPlunder(const JobTask &task, float chance, Random &random);
} // namespace TaskRolls
