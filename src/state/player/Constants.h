#pragma once

#include "base/DateTime.h"

/// How long a task or fight continues while the player is offline.
namespace Constants
{
/// The player's limit in hours.
int GetOfflineProgressLimit();
/// The highest possible limit in hours, with all tiers of the upgrade. Each tier adds one hour.
int GetTotalUnlockableOfflineProgressHours();
/// When the current task would end if the player signed out now, in local time. The task ends when its
/// materials run out, or when the limit is reached. Includes the tasks that follow automatically after a
/// quest.
DateTime GetOfflineProgressEndTime();
} // namespace Constants
