#include "data/raids/CitadelFortress.h"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "data/items/Item.h"

namespace
{
/// The enemies against which a potion protects, derived from its item id.
std::optional<RaidCitadelEnemyType> FindDefenceOf(const Item &potion)
{
    constexpr int first = 728, ofEachType = 4;
    const int place = potion.ItemId - first;
    if (place < 0 || place >= ofEachType * int(CitadelFortress::EnemyTypes.size()))
        return std::nullopt;
    return CitadelFortress::EnemyTypes[size_t(place / ofEachType)];
}

/// Limits the counts, because a faulty server could send numbers with which the damage calculation overflows.
CitadelFortress::Counts Plausible(CitadelFortress::Counts enemies)
{
    for (auto &count : enemies)
        count = std::clamp(count, 0, 100'000);
    return enemies;
}

/// The factor for a player's contribution. It decreases with the size of the party.
float GetShare(size_t partySize)
{
    return 1 / float(std::max<size_t>(1, partySize)) + 0.035f;
}
} // namespace

CitadelFortress::CitadelFortress(const RaidsLevelInfo &level, Counts enemies)
    : level(&level), enemiesAtFirst(Plausible(enemies)), enemies(enemiesAtFirst),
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

bool CitadelFortress::ItemWillBeConsumed(const Item &item)
{
    return item.AssociatedSkill == Skill::Crafting || item.AssociatedSkill == Skill::Carpentry ||
           item.AssociatedSkill == Skill::Brewing;
}

std::optional<int> CitadelFortress::TryToConsumeItem(const Item &item, size_t partySize)
{
    if (!ItemWillBeConsumed(item))
        return std::nullopt;
    const float share = GetShare(partySize);
    if (item.AssociatedSkill == Skill::Crafting) {
        const int bonus = item.ArcheryStrengthBonus;
        const double fading = std::exp(double(float(bonus) * -0.0042f));
        const int gain = int(fading * bonus * level->CitadelOffenceArrowBoostModifier * double(share));
        UpdateFortressOffence(gain);
        return gain;
    }
    if (item.AssociatedSkill == Skill::Brewing) {
        const float worth = float(level->CitadelPotionBoostModifier * item.BaseValue);
        const float shared = worth * share;
        if (const auto type = FindDefenceOf(item))
            UpdateFortressDefence(*type, int(shared));
        return int(shared);
    }
    const float worth = float(item.BaseValue) * 1.1f * float(level->CitadelDefenceCarpentryBoostModifier);
    const float shared = share * worth;
    UpdateFortressHealth(int(shared));
    return int(shared);
}

int CitadelFortress::CalculateEnemyDamage(RaidCitadelEnemyType type) const
{
    const auto base = float(level->BaseCitadelEnemyDamagePerAttack);
    const float ofEach = DefenceAgainst(type) > 0 ? base / 3 : base;
    const float together = ofEach * float(EnemiesLeft(type));
    return std::max(0, int(together));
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

/// The offence points are negative in the game data, so adding them lowers the offence.
void CitadelFortress::HitEnemies(RaidCitadelEnemyType type, int killed)
{
    auto &left = enemies.at(size_t(type));
    left -= std::clamp(killed, 0, left);
    UpdateFortressOffence(level->OffencePointsLostPerAttack);
}

/// Health can drop below 0 with the last attack.
void CitadelFortress::UpdateFortressHealth(int value)
{
    health = std::min(health + value, level->MaxFortressHealth);
}

void CitadelFortress::UpdateFortressOffence(int value)
{
    offence = std::max(0, std::min(offence + value, level->MaxFortressOffencePoints));
}

void CitadelFortress::UpdateFortressDefence(RaidCitadelEnemyType type, int value)
{
    hasHadDefence[size_t(type)] = true;
    auto &points = defences[size_t(type)];
    points = std::max(0, std::min(points + value, MaxDefenceAgainst(type)));
}
