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
    Seconds timeLeft = std::chrono::hours(GetOfflineProgressLimit());
    if (const auto &running = TaskManager::Instance().ActiveTask) {
        const auto upcoming = PlayerData::Instance().Quests.PredictLastTask(*running->Task);
        if (upcoming.FinalQuest)
            timeLeft = Seconds(upcoming.SecondsUntilQuestsEnd);
        else if (const auto seconds = TaskEstimates::GetSecondsUntilOutOfMaterials(*upcoming.Task))
            timeLeft = Seconds(upcoming.SecondsUntilQuestsEnd + *seconds);
    }
    return (GameTime::Now() + std::chrono::duration_cast<TimeSpan>(std::min(timeLeft, longest))).ToLocal();
}
