#pragma once

#include <map>
#include <optional>

#include "messages/PayloadRecords.h"

struct JobTask;

/// Measures the time since each fighter's last attack, for the attack progress bars.
///
/// A frozen timer stays at 0. Timers are frozen while the monster is dead.
class CombatTaskTimer
{
public:
    /// The monster of the current fight, or `nullptr`.
    const JobTask *ActiveTask() const { return activeTask; }
    /// Seconds since the monster's last attack.
    double CurrentEnemyAttackTimer() const { return enemy.Seconds(); }
    /// Seconds since the player's last attack, or `std::nullopt` if the player has no timer.
    std::optional<double> PlayerAttackTimer(const CombatTeamPlayer &player) const;

    /// Restarts the timers of the monster and all players.
    void StartTimers(const JobTask &task);
    void CancelTask();

    /// The timer is identified by the address of `player`, so the object must exist until the fight ends.
    void AddTimer(const CombatTeamPlayer &player) { ResetPlayerTimer(player); }
    void ResetPlayerTimer(const CombatTeamPlayer &player);
    void ResetEnemyTimer() { enemy.Reset(); }
    void FreezeEnemyTimer() { enemy.Freeze(); }
    void UnfreezeEnemyTimer() { enemy.Unfreeze(); }
    void FreezePlayerTimer();
    void UnfreezePlayerTimer();

private:
    class Stopwatch
    {
    public:
        double Seconds() const;
        void Reset();
        void Freeze() { start.reset(); }
        void Unfreeze();

    private:
        std::optional<double> start; ///< Empty while the timer is frozen.
    };

    const JobTask *activeTask = nullptr;
    Stopwatch enemy;
    std::map<const CombatTeamPlayer *, Stopwatch> players;
    bool playersAreFrozen = false;
};
