#pragma once

#include "server/console/Console.h"
#include "server/quests/Quests.h"

/// Adds the console commands that give players quests, and complete them.
void AddQuestCommands(Console &console, Quests &quests);
