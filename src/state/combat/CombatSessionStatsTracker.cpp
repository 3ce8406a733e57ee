#include "state/combat/CombatSessionStatsTracker.h"

#include <algorithm>
#include <limits>

#include "data/items/ItemDatabase.h"
#include "data/settings/SettingsDatabase.h"
#include "engine/Clock.h"

namespace
{
template<class Number>
int ToInt(Number number)
{
    using Limits = std::numeric_limits<int>;
    return int(std::clamp(number, Number(Limits::min()), Number(Limits::max())));
}

float PerSecond(int total, double seconds)
{
    return seconds > 0 ? float(total) / float(seconds) : 0;
}
} // namespace

CombatSessionStatsTracker::CombatSessionStatsTracker() : startTime(Clock::Now())
{
}

void CombatSessionStatsTracker::AddLoot(int itemId, int itemAmount)
{
    const auto *item = &ItemDatabase::GetItem(itemId);
    const auto *found = ReceivedLoot.Find(item);
    ReceivedLoot.Set(item, ToInt((found ? std::int64_t(*found) : 0) + itemAmount));
}

double CombatSessionStatsTracker::SessionDuration() const
{
    return Clock::Now() - startTime;
}

float CombatSessionStatsTracker::CalculatePlayerDamagePerSecond() const
{
    return PerSecond(PlayerDamageDealt, SessionDuration());
}

float CombatSessionStatsTracker::CalculateEnemyDamagePerSecond() const
{
    return PerSecond(PlayerDamageTaken, SessionDuration());
}

int CombatSessionStatsTracker::CalculatePlayerEstimatedKillsPerHour() const
{
    return PerHour(EnemiesKilled);
}

int CombatSessionStatsTracker::CalculatePlayerEstimatedGoldPerHour() const
{
    std::int64_t value = 0;
    for (const auto &[item, amount] : ReceivedLoot)
        value += std::int64_t(amount) * item->BaseValue;
    return PerHour(ToInt(value));
}

int CombatSessionStatsTracker::PlayerExperienceGained() const
{
    return ToInt(std::int64_t(PlayerDamageDealt) * SettingsDatabase::SharedSettings().CombatExpPerHit);
}

int CombatSessionStatsTracker::PlayerEstimatedExperiencePerHour() const
{
    return PerHour(PlayerExperienceGained());
}

int CombatSessionStatsTracker::PerHour(double total) const
{
    const double seconds = SessionDuration();
    return seconds > 0 ? ToInt(total / (seconds / 3600)) : 0;
}
