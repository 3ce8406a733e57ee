#pragma once

#include "base/Decimal.h"
#include "data/holiday/HolidayEventDatabase.h"

/// Rules of holiday events, shared by client and server.
namespace HolidayEventRules
{
constexpr int MinDonation = 10'000;
constexpr int MinGoldSpent = 100'000;

/// The event that is running or ended less than 14 days ago; `nullptr` if there is no such event.
const HolidayEventInfo *FindRunningOrRecentEvent();

/// Converts gold to event currency, including fractions.
Decimal ConvertGold(const HolidayEventInfo &info, const Decimal &gold);
/// Converts the gold of a purchase to whole units of event currency. Returns `std::nullopt` if the number
/// does not fit into an `int`.
std::optional<int> ConvertGoldToWholeUnits(const HolidayEventInfo &info, int gold);

bool IsBelowSecondMilestone(const HolidayEventInfo &info, double donatedSupply);
/// Returns how much of the donated currency the event uses up each hour: nothing below the second milestone,
/// and much more after the event's end.
double GetHourlyConsumption(const HolidayEventInfo &info, double donatedSupply, bool hasEnded);
/// The progress of the event from its first to its last milestone, from 0 to 1. With five milestones, each of
/// the four steps between them adds 0.25, whatever its size.
double GetProgress(const HolidayEventInfo &info, double donatedSupply);

DateTime GetStartOfHour(DateTime time);
} // namespace HolidayEventRules
