#pragma once

#include "base/Decimal.h"
#include "data/holiday/HolidayEventDatabase.h"

/// What client and server compute alike about a holiday event.
namespace HolidayEventRules
{
constexpr int MinDonation = 10'000;
constexpr int MinGoldSpent = 100'000;

/// The event that runs or has just ended; null without one.
const HolidayEventInfo *FindActiveEvent();

/// How much of the currency that gold is worth, with decimal places.
Decimal GetWorthOfGold(const HolidayEventInfo &info, const Decimal &gold);
/// The whole pieces of it that a purchase brings; nothing when they are more than a message can carry.
std::optional<int> GetGrant(const HolidayEventInfo &info, int gold);

/// So little is there that none of it drains.
bool SupplyIsOnFirstTier(const HolidayEventInfo &info, double supply);
/// What the supply loses at each full hour: never more than there is. After the event's end it loses far
/// more.
double GetHourlyDrain(const HolidayEventInfo &info, double supply, bool hasEnded);
/// From 0 to 1. The milestones stand at equal distances, whatever they ask for.
double GetProgress(const HolidayEventInfo &info, double supply);

DateTime BeginOfHour(DateTime time);
} // namespace HolidayEventRules
