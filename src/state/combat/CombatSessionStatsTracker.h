#pragma once

#include "base/OrderedMap.h"

struct Item;

/// Counts the player's damage, kills and loot in a fight, and calculates rates such as damage per second. All
/// rates are 0 if no time has passed.
class CombatSessionStatsTracker
{
public:
    int PlayerDamageDealt = 0;
    int PlayerDamageTaken = 0;
    int EnemiesKilled = 0;
    OrderedMap<const Item *, int> ReceivedLoot;

    CombatSessionStatsTracker();
    void Reset() { *this = {}; }
    /// Throws if the item is unknown.
    void AddLoot(int itemId, int itemAmount);

    double SessionDuration() const; ///< Seconds since the start of the fight or the last reset.

    float CalculatePlayerDamagePerSecond() const;
    float CalculateEnemyDamagePerSecond() const;
    int CalculatePlayerEstimatedKillsPerHour() const;
    int CalculatePlayerEstimatedGoldPerHour() const;
    /// Experience from the player's hits, without boosts and without the share for the Health skill.
    int PlayerExperienceGained() const;
    int PlayerEstimatedExperiencePerHour() const;

private:
    int PerHour(double total) const;

    double startTime;
};
