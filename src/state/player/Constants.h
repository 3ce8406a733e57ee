#pragma once

#include "base/DateTime.h"

/// How long a task or fight continues while the player is offline.
namespace Constants
{
int GetOfflineProgressLimit(); ///< In hours.
/// The limit for offline progress if the player owned all tiers of `upgrade_offline_progression`.
int GetTotalUnlockableOfflineProgressHours();
/// When the player's tasks would end if the player signed out now, in local time.
DateTime GetOfflineProgressEndTime();
} // namespace Constants
