#pragma once

#include "base/DateTime.h"
#include "data/Enums.h"
#include "data/loading/Collection.h"

/// A step of what all players give together.
struct HolidayEventMilestone {
    double CurrencyRequirement = 0;
    int CurrencyRemovedEveryHour = 0;
    int ExperienceBoost = 0;
};

/// A seasonal event, which runs every year in the same window of the calendar.
struct HolidayEventInfo {
    HolidayEvent EventType = {};
    int CurrencyItemId = 0;
    double CurrencyGivenForMillionGold = 0; ///< per coin, whatever the name says
    bool EnableCurrencyFromChests = false;
    bool EnableCurrencyFromBosses = false;
    int DemiBossCurrencyDropAmountMin = 0;
    int DemiBossCurrencyDropAmountMax = 0;
    int DemiBossCurrencyDropChance = 0;
    int KronosCurrencyDropAmountMin = 0;
    int KronosCurrencyDropAmountMax = 0;
    int KronosCurrencyDropChance = 0;
    int StartMonth = 0;
    int StartDay = 0;
    int StartHour = 0;
    int StartMinute = 0;
    int EndMonth = 0;
    int EndDay = 0;
    int EndHour = 0;
    int EndMinute = 0;
    std::vector<HolidayEventMilestone> Milestones; ///< by rising requirement

    /// In the current year, UTC. Throws std::out_of_range for a date that no year has.
    DateTime StartTime() const;
    DateTime EndTime() const;
};

/// The events of the year. For 14 days after its end an event still counts as active, but no longer has
/// active rules.
namespace HolidayEventDatabase
{
inline OrderedMap<HolidayEvent, const HolidayEventInfo *> EventInfos;

void Initialize(Collection<HolidayEventInfo> &document);

/// The event that runs, or ended less than 14 days ago; `None` without one.
HolidayEvent TryGetActiveHolidayEventType();
/// The event that runs; null without one.
const HolidayEventInfo *TryGetActiveHolidayEventInfo();
/// Until the start that is nearest to now, and zero if that has passed.
TimeSpan GetTimeUntilNextEvent();
/// The highest step that a supply has reached; null below the first.
const HolidayEventMilestone *GetMilestoneBySupply(const HolidayEventInfo &info, double currentSupply);

// Without a caller in the game.
/// The end of the active event, which may have passed.
std::optional<DateTime> TryGetActiveEventEndTime();
} // namespace HolidayEventDatabase
