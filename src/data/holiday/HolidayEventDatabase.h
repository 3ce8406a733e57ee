#pragma once

#include "base/DateTime.h"
#include "data/Enums.h"
#include "data/loading/Collection.h"

/// A milestone of the supply, which is the event currency that all players have donated together.
struct HolidayEventMilestone {
    double CurrencyRequirement = 0;
    int CurrencyRemovedEveryHour = 0;
    int ExperienceBoost = 0;
};

/// A seasonal event that takes place every year on the same dates.
struct HolidayEventInfo {
    HolidayEvent EventType = {};
    int CurrencyItemId = 0;
    double CurrencyGivenForMillionGold = 0; ///< units of event currency for one gold coin, not for a million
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
    std::vector<HolidayEventMilestone> Milestones; ///< sorted by requirement

    /// The start in the current year, in UTC. Throws `std::out_of_range` if the game data contains an
    /// impossible date.
    DateTime StartTime() const;
    DateTime EndTime() const;
};

/// The seasonal events. Some functions also return an event that has ended in the last 14 days, because
/// players can still open its popup.
namespace HolidayEventDatabase
{
inline OrderedMap<HolidayEvent, const HolidayEventInfo *> EventInfos;

void Initialize(Collection<HolidayEventInfo> &document);

/// The event that is running or ended less than 14 days ago; `None` if there is none.
HolidayEvent TryGetActiveHolidayEventType();
/// The event that is running now. Returns `nullptr` if there is none, even if an event has just ended.
const HolidayEventInfo *TryGetActiveHolidayEventInfo();
/// The time until the next event starts. Returns zero if the start of the last event is closer to now.
TimeSpan GetTimeUntilNextEvent();
/// The highest milestone that the supply of donated currency has reached; `nullptr` below the first one.
const HolidayEventMilestone *GetMilestoneBySupply(const HolidayEventInfo &info, double supply);

/// The end of the event that is running or ended less than 14 days ago. Currently unused.
std::optional<DateTime> TryGetActiveEventEndTime();
} // namespace HolidayEventDatabase
