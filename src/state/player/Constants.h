#pragma once

#include "base/DateTime.h"

/// How long a task continues while the player is offline.
namespace Constants
{
/// In hours.
int GetOfflineProgressLimit();
/// In hours, with all tiers of the upgrade. Each tier adds one hour.
int GetTotalUnlockableOfflineProgressHours();
/// When the running task would end if the player signed out now, in local time: when materials run out or, if
/// they cannot, at the limit. Includes tasks that a quest starts automatically.
DateTime GetOfflineProgressEndTime();
} // namespace Constants
