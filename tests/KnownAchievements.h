#pragma once

#include "base/Record.h"
#include "engine/GameTime.h"
#include "engine/PersistentData.h"
#include "state/account/Achievements.h"

/// Gives the player every achievement, so that no toast about a new one disturbs the test. Call this before
/// the player signs in.
inline void AchieveEverything(const std::string &username)
{
    OrderedMap<AchievementType, DateTime> dates;
    for (const auto &member : MembersOf<AchievementType>().All())
        dates.Add(AchievementType(member.value), GameTime::Now());
    PersistentData::Write("Achievements/" + PersistentData::FileName(username) + ".json", WriteRecord(dates));
}
