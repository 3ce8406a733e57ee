#pragma once

#include "server/Player.h"

/// Writes into the snapshot what the player had `before`, and what his tasks have changed since. His things
/// lie where his client will put them then.
void ReportOfflineProgress(const Player &before, Player &player, LoginDataMessage &snapshot);
