#include "data/raids/CitadelFortress.h"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "data/items/Item.h"

namespace
{
/// Limits the numbers of enemies, so that wrong values from a server cannot overflow the damage calculation.
CitadelFortress::PerEnemyType LimitCounts(CitadelFortress::PerEnemyType enemies)
{
    for (auto &count : enemies)
        count = std::clamp(count, 0, 100'000);
    return enemies;
}

/// Returns the factor for a player's contribution. It is smaller in large parties.
float GetContributionFactor(size_t partySize)
{
    return 1 / float(std::max<size_t>(1, partySize)) + 0.035f;
}
} // namespace

CitadelFortress::CitadelFortress(const RaidsLevelInfo &level, PerEnemyType enemies)
    : level(&level), initialEnemies(LimitCounts(enemies)), enemies(initialEnemies),
      health(level.MaxFortressHealth / 4)
{
}

int CitadelFortress::MaxDefenceAgainst(RaidCitadelEnemyType type) const
{
    switch (type) {
    case RaidCitadelEnemyType::Melee:
        return level->MaxMeleeDefencePoints;
    case RaidCitadelEnemyType::Archery:
        return level->MaxArcheryDefencePoints;
    case RaidCitadelEnemyType::Magic:
        return level->MaxMagicDefencePoints;
    }
    return 0;
}

/// The potions have consecutive item ids.
std::optional<RaidCitadelEnemyType> CitadelFortress::FindEnemyTypeOfPotion(const Item &potion)
{
    constexpr int first = 728, potionsPerType = 4;
    const int index = potion.ItemId - first;
    if (index < 0 || index >= potionsPerType * int(EnemyTypes.size()))
        return std::nullopt;
    return EnemyTypes[size_t(index / potionsPerType)];
}

bool CitadelFortress::ItemWillBeConsumed(const Item &item)
{
    return item.AssociatedSkill == Skill::Crafting || item.AssociatedSkill == Skill::Carpentry ||
           item.AssociatedSkill == Skill::Brewing;
}

std::optional<int> CitadelFortress::TryToConsumeItem(const Item &item, size_t partySize)
{
    if (!ItemWillBeConsumed(item))
        return std::nullopt;
    const float factor = GetContributionFactor(partySize);
    if (item.AssociatedSkill == Skill::Crafting) {
        const int bonus = item.ArcheryStrengthBonus;
        const double decay = std::exp(double(float(bonus) * -0.0042f));
        const int gain = int(decay * bonus * level->CitadelOffenceArrowBoostModifier * double(factor));
        UpdateFortressOffence(gain);
        return gain;
    }
    if (item.AssociatedSkill == Skill::Brewing) {
        const float value = float(level->CitadelPotionBoostModifier * item.BaseValue);
        const float contribution = value * factor;
        if (const auto type = FindEnemyTypeOfPotion(item))
            UpdateFortressDefence(*type, int(contribution));
        return int(contribution);
    }
    const float value = float(item.BaseValue) * 1.1f * float(level->CitadelDefenceCarpentryBoostModifier);
    const float contribution = factor * value;
    UpdateFortressHealth(int(contribution));
    return int(contribution);
}

int CitadelFortress::CalculateEnemyDamage(RaidCitadelEnemyType type) const
{
    const auto base = float(level->BaseCitadelEnemyDamagePerAttack);
    const float damagePerEnemy = DefenceAgainst(type) > 0 ? base / 3 : base;
    const float totalDamage = damagePerEnemy * float(EnemiesLeft(type));
    return std::max(0, int(totalDamage));
}

int CitadelFortress::CalculateTotalEnemyDamage() const
{
    return std::accumulate(EnemyTypes.begin(), EnemyTypes.end(), 0,
                           [this](int sum, auto type) { return sum + CalculateEnemyDamage(type); });
}

int CitadelFortress::GetFortressOffencePercentage() const
{
    return level->MaxFortressOffencePoints > 0 ? offence * 100 / level->MaxFortressOffencePoints : 0;
}

int CitadelFortress::GetEnemiesKilledPerHit() const
{
    const float killed = float(5 * GetFortressOffencePercentage()) * 0.1f;
    return std::min(255, int(std::ceil(std::max(1.0f, killed))));
}

void CitadelFortress::TakeEnemyAttack()
{
    const int damage = CalculateTotalEnemyDamage(); // uses the defences before the attack
    for (const auto type : EnemyTypes)
        UpdateFortressDefence(type, -level->PotionPointsLostPerEnemyAttack * EnemiesLeft(type));
    UpdateFortressHealth(-damage);
}

/// Removes the killed enemies and lowers the fortress's offence. The game data contains
/// `OffencePointsLostPerAttack` as a negative number, so it is added.
void CitadelFortress::AttackEnemies(RaidCitadelEnemyType type, int killed)
{
    auto &left = enemies.at(size_t(type));
    left -= std::clamp(killed, 0, left);
    UpdateFortressOffence(level->OffencePointsLostPerAttack);
}

/// The health has no lower limit: the last attack can lower it below 0.
void CitadelFortress::UpdateFortressHealth(int change)
{
    health = std::min(health + change, level->MaxFortressHealth);
}

void CitadelFortress::UpdateFortressOffence(int change)
{
    offence = std::max(0, std::min(offence + change, level->MaxFortressOffencePoints));
}

void CitadelFortress::UpdateFortressDefence(RaidCitadelEnemyType type, int change)
{
    defenceHasChanged[size_t(type)] = true;
    auto &points = defences[size_t(type)];
    points = std::max(0, std::min(points + change, MaxDefenceAgainst(type)));
}
