#include "state/combat/CombatTaskTimer.h"

#include "engine/Clock.h"

double CombatTaskTimer::Stopwatch::Seconds() const
{
    return start ? Clock::Now() - *start : 0;
}

void CombatTaskTimer::Stopwatch::Reset()
{
    if (start)
        start = Clock::Now();
}

void CombatTaskTimer::Stopwatch::Unfreeze()
{
    if (!start)
        start = Clock::Now();
}

std::optional<double> CombatTaskTimer::PlayerAttackTimer(const CombatTeamPlayer &player) const
{
    const auto found = players.find(&player);
    return found == players.end() ? std::nullopt : std::optional(found->second.Seconds());
}

void CombatTaskTimer::StartTimers(const JobTask &task)
{
    activeTask = &task;
    UnfreezeEnemyTimer();
    UnfreezePlayerTimer();
    enemy.Reset();
    for (auto &[player, timer] : players)
        timer.Reset();
}

void CombatTaskTimer::CancelTask()
{
    activeTask = nullptr;
    players.clear();
    enemy.Reset();
}

void CombatTaskTimer::ResetPlayerTimer(const CombatTeamPlayer &player)
{
    auto &timer = players[&player];
    if (!playersAreFrozen)
        timer.Unfreeze();
    timer.Reset();
}

void CombatTaskTimer::FreezePlayerTimer()
{
    playersAreFrozen = true;
    for (auto &[player, timer] : players)
        timer.Freeze();
}

void CombatTaskTimer::UnfreezePlayerTimer()
{
    playersAreFrozen = false;
    for (auto &[player, timer] : players)
        timer.Unfreeze();
}
