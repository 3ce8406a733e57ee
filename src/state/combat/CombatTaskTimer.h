#pragma once

#include <map>
#include <optional>

#include "messages/PayloadRecords.h"

struct JobTask;

/// How long ago each fighter has struck, for the bars that fill between two hits. The server strikes; this
/// only remembers when, so that nothing runs while no bar is in view.
///
/// A frozen side stays at 0: the monster is dead, and both wait for it.
class CombatTaskTimer
{
public:
    /// Null outside a fight.
    const JobTask *ActiveTask() const { return activeTask; }
    /// Seconds since the monster's last attack.
    double CurrentEnemyAttackTimer() const { return enemy.Seconds(); }
    /// The same of a fighter; nothing for one who has no timer.
    std::optional<double> PlayerAttackTimer(const CombatTeamPlayer &player) const;

    /// Begins anew for everybody.
    void StartTimers(const JobTask &task);
    void CancelTask();

    /// Fighters are told apart by their record, which must last as long as the fight.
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
        std::optional<double> start; ///< none while it is frozen
    };

    const JobTask *activeTask = nullptr;
    Stopwatch enemy;
    std::map<const CombatTeamPlayer *, Stopwatch> players;
    bool playersAreFrozen = false;
};
