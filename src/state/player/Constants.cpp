#include "state/player/Constants.h"

#include <algorithm>

#include "data/skilling/TaskEstimates.h"
#include "engine/GameTime.h"
#include "state/player/UpgradeManager.h"
#include "state/skilling/TaskManager.h"

int Constants::GetOfflineProgressLimit()
{
    return TaskEstimates::GetOfflineHours();
}

int Constants::GetTotalUnlockableOfflineProgressHours()
{
    const PlayerFacts withoutUpgrades;
    return TaskEstimates::GetOfflineHours(withoutUpgrades) +
           UpgradeManager::Instance().GetUpgradeTierCount(UpgradeType::upgrade_offline_progression);
}

DateTime Constants::GetOfflineProgressEndTime()
{
    using Seconds = std::chrono::duration<double>;
    constexpr Seconds longest = std::chrono::years(1000); // the calendar has an end
    const auto &running = TaskManager::Instance().ActiveTask;
    const auto seconds =
        running ? TaskEstimates::GetSecondsUntilOutOfMaterials(*running->Task) : std::nullopt;
    const Seconds left = seconds ? Seconds(*seconds) : std::chrono::hours(GetOfflineProgressLimit());
    return (GameTime::Now() + std::chrono::duration_cast<TimeSpan>(std::min(left, longest))).ToLocal();
}
