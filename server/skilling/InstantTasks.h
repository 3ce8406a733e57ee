#pragma once

#include "server/GameServer.h"

/// Handles tasks that are completed immediately, while another one may be running: refining a weapon, and
/// adding a symbol to jewellery. An accepted request is sent back.
void AddInstantTaskHandlers(GameServer &gameServer);
