/*
 * Converts gold to event currency and computes how fast the donated supply drains and how far it
 * has progressed through the milestones. The calculations take the event and the supply as
 * arguments and keep no state. Only the search for the current event depends on what
 * HolidayEventDatabase has loaded.
 */
#include "data/holiday/HolidayEventRules.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <stdexcept>

const HolidayEventInfo *HolidayEventRules::FindRunningOrRecentEvent()
{
    // Find gives a pointer to the stored pointer, hence the second dereference below.
    const auto *info =
        HolidayEventDatabase::EventInfos.Find(HolidayEventDatabase::TryGetActiveHolidayEventType());
    return info ? *info : nullptr;
}

/// Despite its name, `CurrencyGivenForMillionGold` is the exchange rate for one gold coin. With `double`
/// instead of `Decimal`, 100,000 coins at a rate of 0.29 would give 28,999 units, not 29,000.
Decimal HolidayEventRules::ConvertGold(const HolidayEventInfo &info, const Decimal &gold)
{
    return gold * Decimal(info.CurrencyGivenForMillionGold);
}

std::optional<int> HolidayEventRules::ConvertGoldToWholeUnits(const HolidayEventInfo &info, int gold)
{
    try {
        const auto pieces = ConvertGold(info, gold).ToInteger();
        // The comparison must precede the cast, because larger values do not fit into an `int`.
        return pieces <= std::numeric_limits<int>::max() ? std::optional(int(pieces)) : std::nullopt;
    } catch (const std::overflow_error &) {
        return std::nullopt;
    }
}

bool HolidayEventRules::IsBelowSecondMilestone(const HolidayEventInfo &info, double donatedSupply)
{
    return info.Milestones.size() < 2 || donatedSupply < info.Milestones[1].CurrencyRequirement;
}

double HolidayEventRules::GetHourlyConsumption(const HolidayEventInfo &info, double donatedSupply,
                                               bool hasEnded)
{
    if (IsBelowSecondMilestone(info, donatedSupply))
        return 0;
    // Takes 1 percent but at least 50 million, capped at what is left: 8 billion loses 80 million,
    // 2 billion loses 50 million.
    if (hasEnded)
        return std::min(donatedSupply, std::max(50'000'000.0, std::trunc(donatedSupply * 0.01)));
    const auto *milestone = HolidayEventDatabase::GetMilestoneBySupply(info, donatedSupply);
    return milestone ? std::min<double>(donatedSupply, milestone->CurrencyRemovedEveryHour) : 0;
}

double HolidayEventRules::GetProgress(const HolidayEventInfo &info, double donatedSupply)
{
    const auto &milestones = info.Milestones;
    if (milestones.empty() || donatedSupply >= milestones.back().CurrencyRequirement)
        return 1;
    for (size_t i = 0; i + 1 < milestones.size(); ++i) {
        const double from = milestones[i].CurrencyRequirement, to = milestones[i + 1].CurrencyRequirement;
        // Each gap between milestones fills an equal part of the progress. With requirements 0,
        // 100 and 500, a supply of 300 gives (1 + 200 / 400) / 2 = 0.75. The condition also
        // ensures that `to - from` is above zero.
        if (from <= donatedSupply && donatedSupply < to)
            return (double(i) + (donatedSupply - from) / (to - from)) / double(milestones.size() - 1);
    }
    return 0;
}

DateTime HolidayEventRules::GetStartOfHour(DateTime time)
{
    return DateTime(time.Ticks() - time.Ticks() % TimeSpan(std::chrono::hours(1)).count());
}
