#pragma once

#include "data/skilling/JobTask.h"
#include "server/Player.h"

class Random;

/// Lets the player's task make up for as many cycles as his time away had room for, and writes the outcome
/// into the snapshot that was taken of him just before. Many hours take no longer than one. Answers how often
/// he completed it.
int CatchUpOnTask(Player &player, const JobTask &task, double cyclesInTime, Random &random,
                  LoginDataMessage &snapshot);
