#pragma once

#include "server/GameLink.h"

/// Answers the requests to see, save, wear and link loadouts.
void ServeLoadouts(GameLink &link);

/// Before the player begins such a task: changes his clothes if he has linked a loadout to it. He is told of
/// the change, and of what stands in its way.
void WearLoadoutFor(GameLink &link, const GameLink::Session &session, TaskType type);
