#include "server/clanevents/CupWeek.h"

#include <algorithm>

#include "base/MapValues.h"
#include "engine/GameTime.h"
#include "server/World.h"
#include "server/clan/SampleClans.h"

COMPLETE_RECORD(CupResult, Amount, At)
COMPLETE_RECORD(CupWeek, Begin, End, OwnBegin, ByClan)

namespace
{
/// Returns a pseudo-random number from 0 to 1, which is always the same for the same text.
double GetPseudoRandom(const std::string &text)
{
    return double(std::hash<std::string>()(text) % 1001) / 1000;
}

bool IsFaster(const CupResult &result, const CupResult &other)
{
    return result.Amount < other.Amount;
}
} // namespace

void CupWeek::CountActions(const std::string &clan, const std::string &objective, int count)
{
    auto &result = FindOrAdd(FindOrAdd(ByClan, clan), objective);
    result = {result.Amount + count, GameTime::Now()};
}

void CupWeek::SaveFastestTime(const std::string &clan, const std::string &objective, int milliseconds)
{
    const CupResult time{milliseconds, GameTime::Now()};
    auto &best = FindOrAdd(FindOrAdd(ByClan, clan), objective);
    if (best.Amount == 0 || IsFaster(time, best))
        best = time;
}

GameMode CupWeek::ModeOf(const Clan &clan)
{
    return clan.Guild.IsIronmanClan() ? GameMode::Ironman : GameMode::Default;
}

std::vector<RankedClan> CupWeek::Rank(const std::string &objective, const std::deque<Clan> &clans,
                                      GameMode mode) const
{
    std::vector<RankedClan> ranked;
    for (const auto &clan : clans)
        if (const auto result = ModeOf(clan) == mode ? Find(clan.Name(), objective) : std::nullopt)
            ranked.push_back({.Name = clan.Name(), .Result = *result});
    std::ranges::stable_sort(ranked, [&](const RankedClan &clan, const RankedClan &other) {
        return IsTime(objective) ? IsFaster(clan.Result, other.Result) : IsFaster(other.Result, clan.Result);
    });
    for (size_t i = 0; i < ranked.size(); ++i)
        ranked[i].Rank = int(i) + 1;
    return ranked;
}

std::optional<CupResult> CupWeek::Find(const std::string &clan, const std::string &objective) const
{
    const auto *results = ByClan.Find(clan);
    const auto *playersResult = results ? results->Find(objective) : nullptr;
    const auto sampleResult = IsSampleClan(clan) ? CreateSampleResult(clan, objective) : std::nullopt;
    if (!playersResult || !sampleResult)
        return playersResult ? std::optional(*playersResult) : sampleResult;
    if (IsTime(objective))
        return IsFaster(*playersResult, *sampleResult) ? *playersResult : *sampleResult;
    return CupResult{playersResult->Amount + sampleResult->Amount, playersResult->At};
}

/// Returns a fake result for a sample clan. It depends mostly on the clan, so that good clans are good at
/// nearly everything.
std::optional<CupResult> CupWeek::CreateSampleResult(const std::string &clan,
                                                     const std::string &objective) const
{
    constexpr double maxTasks = 4000, maxKills = 150, maxMilliseconds = 540'000;
    const double random = GetPseudoRandom(clan + objective + Begin.ToIso());
    const double power = 0.7 * GetPseudoRandom(clan) + 0.3 * random;
    if (random < 0.1)
        return std::nullopt;
    const auto time = std::min(GameTime::Now(), Begin + std::chrono::minutes(int(10'000 * random)));
    if (IsTime(objective))
        return CupResult{int(maxMilliseconds * (1.1 - power)), time};
    const bool isSkill = EnumFromName<TaskType>(objective).has_value();
    return CupResult{1 + int((isSkill ? maxTasks : maxKills) * power), time};
}
