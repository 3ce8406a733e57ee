#include "data/holiday/HolidayEventRules.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <stdexcept>

const HolidayEventInfo *HolidayEventRules::FindRunningOrRecentEvent()
{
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
        return pieces <= std::numeric_limits<int>::max() ? std::optional(int(pieces)) : std::nullopt;
    } catch (const std::overflow_error &) {
        return std::nullopt;
    }
}

bool HolidayEventRules::SupplyIsOnFirstTier(const HolidayEventInfo &info, double supply)
{
    return info.Milestones.size() < 2 || supply < info.Milestones[1].CurrencyRequirement;
}

double HolidayEventRules::GetHourlyDrain(const HolidayEventInfo &info, double supply, bool hasEnded)
{
    if (SupplyIsOnFirstTier(info, supply))
        return 0;
    if (hasEnded)
        return std::min(supply, std::max(50'000'000.0, std::trunc(supply * 0.01)));
    const auto *milestone = HolidayEventDatabase::GetMilestoneBySupply(info, supply);
    return milestone ? std::min<double>(supply, milestone->CurrencyRemovedEveryHour) : 0;
}

double HolidayEventRules::GetProgress(const HolidayEventInfo &info, double supply)
{
    const auto &milestones = info.Milestones;
    if (milestones.empty() || supply >= milestones.back().CurrencyRequirement)
        return 1;
    for (size_t i = 0; i + 1 < milestones.size(); ++i) {
        const double from = milestones[i].CurrencyRequirement, to = milestones[i + 1].CurrencyRequirement;
        if (from <= supply && supply < to)
            return (double(i) + (supply - from) / (to - from)) / double(milestones.size() - 1);
    }
    return 0;
}

DateTime HolidayEventRules::GetStartOfHour(DateTime time)
{
    return DateTime(time.Ticks() - time.Ticks() % TimeSpan(std::chrono::hours(1)).count());
}
