#pragma once

#include <array>
#include <optional>

#include "data/raids/RaidsDatabases.h"

struct Item;

/// The fortress in the raid "guardians of the citadel", and the enemies that attack it. The party strengthens
/// the fortress with crafted items. Client and server calculate its state from the same events, in single
/// precision so that the results are equal.
class CitadelFortress
{
public:
    static constexpr std::array EnemyTypes = {RaidCitadelEnemyType::Melee, RaidCitadelEnemyType::Archery,
                                              RaidCitadelEnemyType::Magic};
    using PerEnemyType = std::array<int, EnemyTypes.size()>;

    /// `level` must outlive this object.
    CitadelFortress(const RaidsLevelInfo &level, PerEnemyType enemies);

    int Health() const { return health; }
    int Offence() const { return offence; }
    int DefenceAgainst(RaidCitadelEnemyType type) const { return defences[size_t(type)]; }
    bool DefenceHasChangedAgainst(RaidCitadelEnemyType type) const { return defenceHasChanged[size_t(type)]; }
    int MaxDefenceAgainst(RaidCitadelEnemyType type) const;
    int EnemiesLeft(RaidCitadelEnemyType type) const { return enemies[size_t(type)]; }
    int InitialEnemies(RaidCitadelEnemyType type) const { return initialEnemies[size_t(type)]; }
    bool IsLost() const { return health <= 0; }

    /// Returns the type of enemies against which the potion protects the fortress, or `std::nullopt`.
    static std::optional<RaidCitadelEnemyType> FindEnemyTypeOfPotion(const Item &potion);
    /// True if the fortress uses up the item immediately when a player makes it.
    static bool ItemWillBeConsumed(const Item &item);
    /// Uses up one item to strengthen the fortress. Returns the points that the player contributes, or
    /// `std::nullopt` if the item belongs in the raid's vault instead.
    std::optional<int> TryToConsumeItem(const Item &item, size_t partySize);

    /// The damage of the next attack by the enemies of that type.
    int CalculateEnemyDamage(RaidCitadelEnemyType type) const;
    int CalculateTotalEnemyDamage() const;
    int GetFortressOffencePercentage() const; ///< of the maximum offence
    int GetEnemiesKilledPerHit() const;

    void TakeEnemyAttack();
    void AttackEnemies(RaidCitadelEnemyType type, int killed);

private:
    void UpdateFortressHealth(int change);
    void UpdateFortressOffence(int change);
    void UpdateFortressDefence(RaidCitadelEnemyType type, int change);

    const RaidsLevelInfo *level;
    const PerEnemyType initialEnemies;
    PerEnemyType enemies;
    PerEnemyType defences{};
    std::array<bool, EnemyTypes.size()> defenceHasChanged{};
    int health;
    int offence = 0;
};
