#pragma once

#include "server/GameServer.h"

/// Saves the settings that a player turns on or off. There is no response.
void AddPlayerSettingHandlers(GameServer &gameServer);
