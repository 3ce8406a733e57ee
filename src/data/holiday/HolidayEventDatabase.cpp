/*
 * Works out from the game time which yearly event is running, has just ended or starts next.
 * Initialize must run first: it stores pointers into the document in EventInfos and validEvents,
 * so the document has to outlive both. The time queries walk validEvents and build each
 * EventPeriod anew for the current year. If several events match, the first in document order
 * wins.
 */
#include "data/holiday/HolidayEventDatabase.h"

#include <stdexcept>

#include "base/Log.h"
#include "engine/GameTime.h"

STRICT_RECORD(HolidayEventMilestone, CurrencyRequirement, CurrencyRemovedEveryHour, ExperienceBoost)
TOLERANT_RECORD(HolidayEventInfo, EventType, CurrencyItemId, CurrencyGivenForMillionGold,
                EnableCurrencyFromChests, EnableCurrencyFromBosses, DemiBossCurrencyDropAmountMin,
                DemiBossCurrencyDropAmountMax, DemiBossCurrencyDropChance, KronosCurrencyDropAmountMin,
                KronosCurrencyDropAmountMax, KronosCurrencyDropChance, StartMonth, StartDay, StartHour,
                StartMinute, EndMonth, EndDay, EndHour, EndMinute, Milestones)
STRICT_RECORD(Collection<HolidayEventInfo>, _id, Items)

namespace
{
// An event that ended on 1 May at noon still counts until just before noon on 15 May.
constexpr TimeSpan GracePeriod = std::chrono::days(14);

/// The events with valid dates. Other events are never active.
std::vector<const HolidayEventInfo *> validEvents;

DateTime GetDateInYear(int year, int month, int day, int hour, int minute)
{
    // An event dated 29 February moves to 1 March in years without that day, at the same hour and
    // minute.
    const bool isLeapDay = month == 2 && day == 29;
    if (isLeapDay && DateTime::DaysInMonth(year, 2) < 29)
        return DateTime(year, 3, 1, hour, minute);
    return DateTime(year, month, day, hour, minute);
}

struct EventPeriod {
    DateTime start;
    DateTime end;

    EventPeriod(const HolidayEventInfo &info, int year)
        : start(GetDateInYear(year, info.StartMonth, info.StartDay, info.StartHour, info.StartMinute)),
          end(GetDateInYear(year, info.EndMonth, info.EndDay, info.EndHour, info.EndMinute))
    {
    }
    // The start belongs to the period, the end does not: an event that ends at 12:00 is no longer
    // running at 12:00.
    bool Contains(DateTime time) const { return start <= time && time < end; }
    bool HasJustEnded(DateTime time) const { return end < time && time < end + GracePeriod; }
};

bool HasValidDates(const HolidayEventInfo &info)
{
    try {
        // The period is thrown away; what matters is whether building it throws. Checking one year
        // is enough, because GetDateInYear already handles the only day that some years lack.
        EventPeriod(info, GameTime::Now().Year());
        return true;
    } catch (const std::out_of_range &) {
        Log::Error("The event " + EnumName(info.EventType) + " has a date that does not exist.");
        return false;
    }
}

const HolidayEventInfo *FindRunningOrRecentEvent(DateTime now)
{
    for (const auto *info : validEvents) {
        const EventPeriod period(*info, now.Year());
        if (period.Contains(now))
            return info;
        if (period.HasJustEnded(now)) {
            Log::Info("Event " + EnumName(info->EventType) + " has ended, but we still consider it active");
            return info;
        }
    }
    return nullptr;
}
} // namespace

DateTime HolidayEventInfo::StartTime() const
{
    return EventPeriod(*this, GameTime::Now().Year()).start;
}

DateTime HolidayEventInfo::EndTime() const
{
    return EventPeriod(*this, GameTime::Now().Year()).end;
}

void HolidayEventDatabase::Initialize(Collection<HolidayEventInfo> &document)
{
    EventInfos.Clear();
    validEvents.clear();
    for (const auto &info : document.All()) {
        // Events with impossible dates are listed here too, so calling StartTime or EndTime on an
        // entry can throw. Only validEvents is filtered.
        EventInfos.Add(info.EventType, &info);
        if (HasValidDates(info))
            validEvents.push_back(&info);
    }
    Log::Info("Loaded " + std::to_string(EventInfos.Size()) + " holiday event infos!");
}

HolidayEvent HolidayEventDatabase::TryGetActiveHolidayEventType()
{
    const auto *info = FindRunningOrRecentEvent(GameTime::Now());
    return info ? info->EventType : HolidayEvent::None;
}

const HolidayEventInfo *HolidayEventDatabase::TryGetActiveHolidayEventInfo()
{
    const auto now = GameTime::Now();
    for (const auto *info : validEvents)
        if (EventPeriod(*info, now.Year()).Contains(now))
            return info;
    return nullptr;
}

std::optional<DateTime> HolidayEventDatabase::TryGetActiveEventEndTime()
{
    // The search and the period share one `now`, so both use the same year even if the clock
    // passes New Year in between.
    const auto now = GameTime::Now();
    const auto *info = FindRunningOrRecentEvent(now);
    return info ? std::optional(EventPeriod(*info, now.Year()).end) : std::nullopt;
}

TimeSpan HolidayEventDatabase::GetTimeUntilNextEvent()
{
    const auto now = GameTime::Now();
    std::optional<TimeSpan> nearest;
    for (const auto *info : validEvents) {
        // Negative if the event has already started this year. With starts 10 days ago and 30 days
        // ahead, -10 is nearer and the result is zero; with 50 days ago and 30 ahead, it is 30
        // days.
        const auto distance = EventPeriod(*info, now.Year()).start - now;
        if (!nearest || std::chrono::abs(distance) < std::chrono::abs(*nearest))
            nearest = distance;
    }
    return std::max(TimeSpan::zero(), nearest.value_or(TimeSpan::zero()));
}

const HolidayEventMilestone *HolidayEventDatabase::GetMilestoneBySupply(const HolidayEventInfo &info,
                                                                        double supply)
{
    // Searches from the highest requirement down, which relies on the ascending order. With
    // requirements 0, 100 and 500, a supply of 250 gives the milestone at 100. The index is tested
    // before it is decremented, so an empty list skips the loop.
    for (size_t i = info.Milestones.size(); i-- > 0;)
        if (info.Milestones[i].CurrencyRequirement <= supply)
            return &info.Milestones[i];
    return nullptr;
}
