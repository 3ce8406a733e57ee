#pragma once

#include "base/DateTime.h"

/// How long the player's task goes on while he is away.
namespace Constants
{
/// In hours, like the next.
int GetOfflineProgressLimit();
/// With every tier of the upgrade, each taken for one hour.
int GetTotalUnlockableOfflineProgressHours();
/// In local time: when the running task's materials run out, however late that is, or else the limit.
DateTime GetOfflineProgressEndTime();
} // namespace Constants
