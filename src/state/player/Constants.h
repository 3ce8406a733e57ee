#pragma once

#include "base/DateTime.h"

/// How long the player's task goes on while he is away.
namespace Constants
{
/// In hours, like the next.
int GetOfflineProgressLimit();
/// With every tier of the upgrade, each taken for one hour.
int GetTotalUnlockableOfflineProgressHours();
/// In local time: when the materials run out of the running task, or of the one that it leads to, however
/// late that is, or else the limit.
DateTime GetOfflineProgressEndTime();
} // namespace Constants
