#pragma once

#include "server/Player.h"

/// Reports in the snapshot what the player's tasks have changed since `before`. Also moves the player's items
/// to the slots that the client will use for them.
void ReportOfflineProgress(const Player &before, Player &player, LoginDataMessage &snapshot);
