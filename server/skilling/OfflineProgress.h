#pragma once

#include "server/Player.h"

/// Reports in the login data (`snapshot`) what the player's tasks have changed during the offline time.
/// `before` is a copy of the player from the start of that time. Also moves the player's items to the slots
/// that the client will use for them.
void ReportOfflineProgress(const Player &before, Player &player, LoginDataMessage &snapshot);
