#pragma once

#include <array>
#include <optional>

#include "data/raids/RaidsDatabases.h"

struct Item;

/// The fortress that the guardians of the citadel feed, and the enemies in front of it. Client and server
/// keep one each, and reckon it from the same events in single precision.
class CitadelFortress
{
public:
    static constexpr std::array EnemyTypes = {RaidCitadelEnemyType::Melee, RaidCitadelEnemyType::Archery,
                                              RaidCitadelEnemyType::Magic};
    using Counts = std::array<int, EnemyTypes.size()>;

    /// The level must live as long.
    CitadelFortress(const RaidsLevelInfo &level, Counts enemies);

    int Health() const { return health; }
    int Offence() const { return offence; }
    int DefenceAgainst(RaidCitadelEnemyType type) const { return defences[size_t(type)]; }
    /// Or an attack has asked for some.
    bool HasHadDefenceAgainst(RaidCitadelEnemyType type) const { return hasHadDefence[size_t(type)]; }
    int MaxDefenceAgainst(RaidCitadelEnemyType type) const;
    int EnemiesLeft(RaidCitadelEnemyType type) const { return enemies[size_t(type)]; }
    int EnemiesAtFirst(RaidCitadelEnemyType type) const { return enemiesAtFirst[size_t(type)]; }
    bool IsLost() const { return health <= 0; }

    /// Whether the fortress uses up whatever is made of that kind.
    static bool ItemWillBeConsumed(const Item &item);
    /// Feeds it one piece. The answer is what that adds to the maker's contribution, also beyond a full bar;
    /// nothing for an item that belongs in the vault.
    std::optional<int> TryToConsumeItem(const Item &item, size_t partySize);

    /// What the next attack of these enemies will take.
    int CalculateEnemyDamage(RaidCitadelEnemyType type) const;
    int CalculateTotalEnemyDamage() const;
    int GetFortressOffencePercentage() const;
    int GetEnemiesKilledPerHit() const;

    void TakeEnemyAttack();
    void HitEnemies(RaidCitadelEnemyType type, int killed);

private:
    void UpdateFortressHealth(int value);
    void UpdateFortressOffence(int value);
    void UpdateFortressDefence(RaidCitadelEnemyType type, int value);

    const RaidsLevelInfo *level;
    const Counts enemiesAtFirst;
    Counts enemies;
    Counts defences{};
    std::array<bool, EnemyTypes.size()> hasHadDefence{};
    int health;
    int offence = 0;
};
