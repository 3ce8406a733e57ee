#pragma once

#include "base/OrderedMap.h"

struct Item;

/// What the player has achieved in one fight since a moment of it, and what that comes to in an hour. Whoever
/// runs the fight counts. Rates over no time are 0.
class CombatSessionStatsTracker
{
public:
    int PlayerDamageDealt = 0;
    int PlayerDamageTaken = 0;
    int EnemiesKilled = 0;
    OrderedMap<const Item *, int> ReceivedLoot;

    CombatSessionStatsTracker();
    void Reset() { *this = {}; }
    /// Throws for an unknown item.
    void AddLoot(int itemId, int itemAmount);

    double SessionDuration() const; ///< in seconds

    float CalculatePlayerDamagePerSecond() const;
    float CalculateEnemyDamagePerSecond() const;
    int CalculatePlayerEstimatedKillsPerHour() const;
    int CalculatePlayerEstimatedGoldPerHour() const;
    /// Of the player's hits, without any boost and without the share of Health.
    int PlayerExperienceGained() const;
    int PlayerEstimatedExperiencePerHour() const;

private:
    int PerHour(double total) const;

    double startTime;
};
