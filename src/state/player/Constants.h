#pragma once

#include "base/DateTime.h"

/// How long a task or fight continues while the player is offline.
namespace Constants
{
/// For how many hours the player's task continues while the player is offline.
int GetOfflineProgressLimit();
/// For how many hours a task could continue offline if the player owned all tiers of the upgrade
/// `upgrade_offline_progression`. Each tier adds one hour.
int GetTotalUnlockableOfflineProgressHours();
/// When the current task would end if the player signed out now, in local time. The task ends when its
/// materials run out, or after `GetOfflineProgressLimit`. Includes the tasks that follow automatically after
/// a quest.
DateTime GetOfflineProgressEndTime();
} // namespace Constants
