#pragma once

#include "server/GameServer.h"

/// Handles the requests to show, save and equip loadouts, and to link them to types of tasks.
void AddLoadoutHandlers(GameServer &gameServer);

/// Equips the loadout that the player has linked to this type of task. Call this before the task begins. The
/// client is notified of the change, or of the reason why it is not possible.
void EquipLoadoutFor(GameServer &gameServer, const GameServer::Session &session, TaskType type);
/// Equips the loadout that the player has linked to this type of task, when the server starts the task
/// without a request. Keeps the current equipment if an item is missing or if the player is offline.
void EquipLoadoutAutomatically(GameServer &gameServer, Player &player, TaskType type);
/// Restores the equipment from before an automatic change. Returns false, without any change, if an item is
/// missing or if the player is offline.
bool RestoreEquipment(GameServer &gameServer, Player &player, const std::vector<int> &itemIds);
