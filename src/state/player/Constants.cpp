#include "state/player/Constants.h"

#include <algorithm>

#include "data/skilling/TaskEstimates.h"
#include "engine/GameTime.h"
#include "state/player/PlayerData.h"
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
    constexpr Seconds longest = std::chrono::years(1000); // `DateTime` cannot store much later dates.
    Seconds left = std::chrono::hours(GetOfflineProgressLimit());
    if (const auto &running = TaskManager::Instance().ActiveTask) {
        const auto last = PlayerData::Instance().Quests.PredictNextTask(*running->Task);
        if (last.FinalQuest)
            left = Seconds(last.Seconds);
        else if (const auto seconds = TaskEstimates::GetSecondsUntilOutOfMaterials(*last.Task))
            left = Seconds(last.Seconds + *seconds);
    }
    return (GameTime::Now() + std::chrono::duration_cast<TimeSpan>(std::min(left, longest))).ToLocal();
}
