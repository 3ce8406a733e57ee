#include "data/combat/MaximumHit.h"

#include <cmath>

#include "base/NumericExtensions.h"

int MaximumHit::Roll(Random &random) const
{
    return DarkMagic && NumericExtensions::RandomPercentageHit(DarkMagic->Chance, random) ? DarkMagic->Damage
                                                                                          : Damage;
}

double MaximumHit::FromStrength(double level, double bonus)
{
    return std::floor((level + 13 + bonus / 8 + level * bonus / 64) / 10);
}
