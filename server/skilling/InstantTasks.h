#pragma once

#include "server/GameServer.h"

/// Answers the requests for tasks that are done at once, beside the running one: refining a weapon, and
/// setting a symbol into jewellery. One that is granted goes back as it came.
void AddInstantTaskHandlers(GameServer &gameServer);
