#pragma once

#include "server/Player.h"

/// Writes into the snapshot, which was taken of the player as he was `before`, what his tasks have changed
/// since. His things lie where his client will put them then.
void ReportOfflineProgress(const Player &before, Player &player, LoginDataMessage &snapshot);
