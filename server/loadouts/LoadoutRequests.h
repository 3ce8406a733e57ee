#pragma once

#include "server/GameServer.h"

/// Answers the requests to see, save, wear and link loadouts.
void AddLoadoutHandlers(GameServer &gameServer);

/// Before the player begins such a task: changes his clothes if he has linked a loadout to it. He is told of
/// the change, and of what stands in its way.
void WearLoadoutFor(GameServer &gameServer, const GameServer::Session &session, TaskType type);
/// The same for one that begins without his asking. He keeps his clothes if anything stands in the way, and
/// while he is away.
void WearLoadoutAutomatically(GameServer &gameServer, Player &player, TaskType type);
/// What he wore before his clothes were changed. False, and no change, when he lacks some of it, and while he
/// is away.
bool RestoreEquipment(GameServer &gameServer, Player &player, const std::vector<int> &itemIds);
