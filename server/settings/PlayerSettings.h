#pragma once

#include "server/GameServer.h"

/// Keeps the switches that a player turns. He gets no answer.
void AddPlayerSettingHandlers(GameServer &gameServer);
