#pragma once

#include "base/Record.h"
#include "engine/GameTime.h"
#include "engine/PersistentData.h"
#include "state/account/Achievements.h"

/// Everything has been achieved on this device, so that no toast comes in between. For a game that is started
/// afterwards.
inline void AchieveEverything()
{
    OrderedMap<AchievementType, DateTime> dates;
    for (const auto &member : MembersOf<AchievementType>().All())
        dates.Add(AchievementType(member.value), GameTime::Now());
    PersistentData::Write("achievements.json", WriteRecord(dates));
}
