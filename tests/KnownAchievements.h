#pragma once

#include "base/Record.h"
#include "engine/GameTime.h"
#include "engine/PersistentData.h"
#include "state/account/Achievements.h"

/// The player has every achievement, so that no toast gets in the way. Call it before the player signs in.
inline void AchieveEverything(const std::string &username)
{
    OrderedMap<AchievementType, DateTime> dates;
    for (const auto &member : MembersOf<AchievementType>().All())
        dates.Add(AchievementType(member.value), GameTime::Now());
    PersistentData::Write("Achievements/" + PersistentData::FileName(username) + ".json", WriteRecord(dates));
}
