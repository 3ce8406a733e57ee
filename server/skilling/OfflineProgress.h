#pragma once

#include "data/skilling/JobTask.h"
#include "server/Player.h"

/// Lets the player's task make up for the time since he was last seen, and writes the outcome into the
/// snapshot that was taken of him just before. Many hours take no longer than one.
void CatchUpOnTask(Player &player, const JobTask &task, double cycleSeconds, LoginDataMessage &snapshot);
